// Records of rewards, progress and plain pairs, which several modules carry.
#pragma once
#include "gamecore/proto/codec.h"

struct p_k_v {
  std::int32_t key = 0, val = 0;
};

struct p_k_v2 {
  std::int32_t key = 0, val = 0;
  bool val2 = false;
};

struct p_reward {
  std::int32_t reward_id = 0;
  std::uint8_t reward_status = 0;
};

struct p_progress {
  std::int32_t key = 0, progress = 0, max_progress = 0;
};

struct p_achievement {
  std::int32_t classify_id = 0, achieve_id = 0;
  std::uint8_t reward_status = 0;
  std::int32_t cur_progress = 0, max_progress = 0;
};

struct p_festival {
  std::int16_t sub_type = 0;
  std::int32_t start_time = 0, end_time = 0;
};

extern template struct Wire<p_k_v>;
extern template struct Wire<p_k_v2>;
extern template struct Wire<p_reward>;
extern template struct Wire<p_progress>;
extern template struct Wire<p_achievement>;
extern template struct Wire<p_festival>;
