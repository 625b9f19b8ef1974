// A change of one ancient boss.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/boss.h"

struct m_ancientboss_update_toc {
  static constexpr MessageKey messageKey{130, 16640};
  p_ancient_boss boss_info;
};
