// Rewards for time online.
#pragma once
#include "gamecore/proto/codec.h"

struct p_online_reward {
  std::int32_t reward_id = 0;
  std::uint8_t status = 0;
};

struct m_online_reward_info_tos {
  static constexpr MessageKey messageKey{55, 7040};
};

struct m_online_reward_info_toc {
  static constexpr MessageKey messageKey{55, 7040};
  // The weekly figures are single values, while daily rewards come as a list of records that each
  // have their own status.
  std::int32_t daily_time = 0, last_weekly_reward = 0, cur_weekly_reward = 0, weekly_reward_status = 0;
  std::vector<p_online_reward> daily_list;
};

struct m_online_reward_fetch_tos {
  static constexpr MessageKey messageKey{55, 7041};
  std::int32_t type = 0, reward_id = 0;
};

// Has the same two fields as the tos type and no status, so it says which reward is meant but not
// its new state.
struct m_online_reward_fetch_toc {
  static constexpr MessageKey messageKey{55, 7041};
  std::int32_t type = 0, reward_id = 0;
};
