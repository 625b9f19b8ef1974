// The end of a cross-server boss fight.
#pragma once
#include "gamecore/proto/codec.h"

struct m_cross_boss_end_toc {
  static constexpr MessageKey messageKey{35, 4480};
  std::int32_t gain_score = 0;
};
