// The map of the family boss.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/reward.h"

struct m_family_boss_fb_next_map_tos {
  static constexpr MessageKey messageKey{148, 18944};
};

struct m_family_boss_fb_enter_reward_toc {
  // No _tos struct here shares this key: 148 * 128 = 18944 is the map message, and this one adds
  // 1.
  static constexpr MessageKey messageKey{148, 18945};
  std::int32_t map_id = 0;
  std::vector<p_k_v> rewards;
};
