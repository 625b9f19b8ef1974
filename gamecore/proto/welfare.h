// Gift codes and the reward for sharing.
#pragma once
#include "gamecore/proto/codec.h"

struct m_welfare_activate_code_tos {
  static constexpr MessageKey messageKey{56, 7168};
  // Sent as a two-byte length and then its bytes, so a code of 8 bytes makes a body of 10.
  std::string code;
};

// Has no field for an error or a reward, unlike m_welfare_sdk_share_toc.
struct m_welfare_activate_code_toc {
  static constexpr MessageKey messageKey{56, 7168};
};

struct m_welfare_sdk_share_tos {
  static constexpr MessageKey messageKey{56, 7169};
  std::string platform;
};

struct m_welfare_sdk_share_toc {
  static constexpr MessageKey messageKey{56, 7169};
  std::int32_t err_code = 0;
  bool is_first = false;
  // Does not count as a name for isName, so it is left as received.
  std::string platform;
};

struct m_welfare_sdk_share_info_tos {
  static constexpr MessageKey messageKey{56, 7170};
};

struct m_welfare_sdk_share_info_toc {
  static constexpr MessageKey messageKey{56, 7170};
  std::int32_t num = 0;
};
