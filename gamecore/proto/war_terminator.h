// The terminator battle.
#pragma once
#include "gamecore/proto/codec.h"

struct m_war_terminator_info_tos {
  static constexpr MessageKey messageKey{81, 10368};
};

struct m_war_terminator_info_toc {
  static constexpr MessageKey messageKey{81, 10368};
  // Two int32 of the same kind: only their order tells remain_num from all_num.
  std::int32_t remain_num = 0, all_num = 0;
};

// One byte under a key of its own, which no tos here shares.
struct m_war_terminator_result_toc {
  static constexpr MessageKey messageKey{81, 10369};
  bool win_result = false;
};
