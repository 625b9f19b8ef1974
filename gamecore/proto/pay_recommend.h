// A recommended recharge pack.
#pragma once
#include "gamecore/proto/codec.h"

// No tos type shares its key, 162 * 128 = 20736.
struct m_pay_recommend_info_toc {
  static constexpr MessageKey messageKey{162, 20736};
  std::int16_t pay_id = 0;
  std::int32_t over_time = 0, reward_status = 0;
};

struct m_pay_recommend_fetch_tos {
  static constexpr MessageKey messageKey{162, 20737};
  // An int16, so ids stop at 32767; m_pay_rebate_fetch_tos uses an int32 for its pay_id.
  std::int16_t pay_id = 0;
};

struct m_pay_recommend_fetch_toc {
  static constexpr MessageKey messageKey{162, 20737};
  std::int16_t pay_id = 0;
  bool is_finish = false;
};
