// The terminator battle as a trial.
#pragma once
#include "gamecore/proto/codec.h"

struct m_activity_terminator_peace_toc {
  static constexpr MessageKey messageKey{159, 20352};
  std::int32_t pk_start_time = 0;
};

// Key index 1: 159 * 128 + 1 = 20353. The start time is not in it; m_activity_terminator_peace_toc
// carries that one.
struct m_activity_terminator_pk_toc {
  static constexpr MessageKey messageKey{159, 20353};
  std::int32_t remain_num = 0, all_num = 0, pk_end_time = 0;
};
