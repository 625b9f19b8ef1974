// The reward for taking part in a boss fight.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/goods.h"

struct m_boss_share_reward_toc {
  static constexpr MessageKey messageKey{195, 24960};
  std::vector<p_goods> reward_list;
};
