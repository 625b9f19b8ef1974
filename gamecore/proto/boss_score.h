// The boss score.
#pragma once
#include "gamecore/proto/codec.h"

struct m_boss_score_info_tos {
  static constexpr MessageKey messageKey{80, 10240};
};

struct m_boss_score_info_toc {
  static constexpr MessageKey messageKey{80, 10240};
  std::int32_t level = 0, exchange_num = 0;
};

// Names no target level; the level in the reply tells where the score stands.
struct m_boss_score_level_up_tos {
  static constexpr MessageKey messageKey{80, 10241};
};

// Repeats only level from the info reply, not exchange_num.
struct m_boss_score_level_up_toc {
  static constexpr MessageKey messageKey{80, 10241};
  std::int32_t level = 0;
};

// The request itself carries a flag, is_buy_succ, separate from the is_succ of the reply. Both
// start as false.
struct m_boss_score_exchange_tos {
  static constexpr MessageKey messageKey{80, 10242};
  bool is_buy_succ = false;
};

struct m_boss_score_exchange_toc {
  static constexpr MessageKey messageKey{80, 10242};
  bool is_succ = false;
};
