// Records of bosses, which several modules carry.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/map.h"

struct p_ancient_boss {
  std::int32_t typeid_ = 0;
  std::uint8_t state = 0;
  std::int16_t process = 0;
  std::int32_t map_id = 0;
};

struct p_boss_sign_info {
  std::int32_t typeid_ = 0;
  std::uint8_t state = 0;
  p_pos pos;
};

struct p_share_boss_rank {
  std::int16_t rank_id = 0;
  double role_id = 0;
  std::int32_t damage = 0;
  std::string role_name;
};

struct p_share_boss_info {
  std::int32_t fb_id = 0, hp = 0;
  std::uint8_t status = 0, reward_status = 0;
  std::int16_t my_rank = 0;
  std::vector<p_share_boss_rank> top_ranks;
};

extern template struct Wire<p_ancient_boss>;
extern template struct Wire<p_boss_sign_info>;
extern template struct Wire<p_share_boss_rank>;
extern template struct Wire<p_share_boss_info>;
