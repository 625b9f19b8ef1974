// The safety lock.
#pragma once
#include "gamecore/proto/codec.h"

struct m_safe_lock_info_tos {
  static constexpr MessageKey messageKey{87, 11136};
};

struct m_safe_lock_info_toc {
  static constexpr MessageKey messageKey{87, 11136};
  std::int32_t status = 0, security_type = 0, unlock_times = 0, change_pwd = 0;
};

// password comes before security_answer here but after it in m_safe_lock_reset_tos. Both are
// strings, so a swapped initialiser list still compiles; set them by name.
struct m_safe_lock_setting_tos {
  static constexpr MessageKey messageKey{87, 11137};
  std::int32_t security_type = 0;
  std::string password, security_answer;
};

struct m_safe_lock_setting_toc {
  static constexpr MessageKey messageKey{87, 11137};
  std::int32_t security_type = 0;
};

struct m_safe_lock_unlock_tos {
  static constexpr MessageKey messageKey{87, 11138};
  std::string password;
};

// Carries only a count, with no success flag or error text, so the receiver has to work from
// remain_times.
struct m_safe_lock_unlock_toc {
  static constexpr MessageKey messageKey{87, 11138};
  std::int32_t remain_times = 0;
};

struct m_safe_lock_reset_tos {
  static constexpr MessageKey messageKey{87, 11139};
  std::string security_answer, password;
};

// Has no fields, so a reset is answered by the arrival of this message alone.
struct m_safe_lock_reset_toc {
  static constexpr MessageKey messageKey{87, 11139};
};
