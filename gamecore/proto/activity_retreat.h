// The retreat activity.
#pragma once
#include "gamecore/proto/codec.h"

// Defines two `_toc` messages: one brings the end time, the other the multiple and the running
// totals.
struct m_activity_retreat_enter_toc {
  static constexpr MessageKey messageKey{145, 18560};
  std::int32_t end_time = 0;
};

struct m_activity_retreat_info_toc {
  static constexpr MessageKey messageKey{145, 18561};
  std::uint8_t multiple = 0;
  std::int32_t exp_rate = 0, total_prestige = 0;
  // An int16 ends at 32767, while the totals beside it are int32.
  std::int16_t total_kill_role = 0;
  std::int32_t total_exp = 0;
};
