// Short messages inside the game.
#pragma once
#include "gamecore/proto/codec.h"

// A text is a 16-bit length and its bytes, so content "hi" makes 12 + 2 + 2 = 16 bytes.
struct p_sms {
  std::int32_t sms_id = 0, sms_type = 0, sms_num = 0;
  std::string content;
};

struct m_sms_send_toc {
  static constexpr MessageKey messageKey{52, 6656};
  std::vector<p_sms> sms_list;
};

struct m_sms_open_tos {
  static constexpr MessageKey messageKey{52, 6657};
  std::int32_t sms_id = 0;
};

// Carries sms_id beside err_code, so the result can be tied to one message.
struct m_sms_open_toc {
  static constexpr MessageKey messageKey{52, 6657};
  std::int32_t err_code = 0, sms_id = 0;
  std::string reason;
};

struct m_sms_notify_toc {
  static constexpr MessageKey messageKey{52, 6658};
  std::int32_t sms_type = 0;
};
