// Raising and summoning the family boss.
#pragma once
#include "gamecore/proto/codec.h"

struct m_family_boss_raise_tos {
  static constexpr MessageKey messageKey{50, 6400};
};

struct m_family_boss_raise_toc {
  static constexpr MessageKey messageKey{50, 6400};
  std::int32_t level = 0, exp = 0;
};

struct m_family_boss_summon_tos {
  // One above the raise key: 50 * 128 = 6400 for raising, plus 1 for summoning, while both halves
  // of a pair share theirs.
  static constexpr MessageKey messageKey{50, 6401};
};

struct m_family_boss_summon_toc {
  static constexpr MessageKey messageKey{50, 6401};
};
