// The reward for verifying a phone number.
#pragma once
#include "gamecore/proto/codec.h"

struct m_kefu_info_tos {
  static constexpr MessageKey messageKey{96, 12288};
};

struct m_kefu_info_toc {
  static constexpr MessageKey messageKey{96, 12288};
  std::string qq, phone;
};

struct m_kefu_get_code_tos {
  static constexpr MessageKey messageKey{96, 12289};
  // Kept as text, so leading zeros and a plus sign survive.
  std::string phone;
};

struct m_kefu_get_code_toc {
  static constexpr MessageKey messageKey{96, 12289};
  std::int32_t time = 0;
};

// Brings the code together with the phone number again, so the request stands on its own without
// the earlier one.
struct m_kefu_award_tos {
  static constexpr MessageKey messageKey{96, 12290};
  std::int16_t type = 0;
  std::string qq, phone, code;
};

// Carries type as the request does, which lets a receiver match the result to the award it asked
// for.
struct m_kefu_award_toc {
  static constexpr MessageKey messageKey{96, 12290};
  std::int16_t type = 0;
  std::int32_t err_code = 0;
};
