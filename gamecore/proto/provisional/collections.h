// Claiming an achievement. The answer is m_achievement_update_toc.
#pragma once
#include "gamecore/proto/provisional/modules.h"

struct m_achievement_fetch_tos {
  static constexpr MessageKey messageKey{provisional::collections, 1};
  std::int32_t classify_id = 0, achieve_id = 0;
};
