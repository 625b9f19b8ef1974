// Rewards for returning players.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/reward.h"

// Goal and current amount both travel, so what is left can be computed: 500 needed and 200 reached
// leaves 300. status is a field of its own and is not derived from them here.
struct p_return_recharge {
  std::uint8_t id = 0;
  std::int32_t need_gold = 0, my_gold = 0;
  std::uint8_t status = 0;
  std::vector<p_k_v2> items;
};

struct p_return_reward {
  std::uint8_t status = 0;
  std::int32_t title = 0;
  std::vector<p_k_v2> items;
};

struct p_return_sevenday {
  std::uint8_t day = 0, status = 0;
  std::vector<p_k_v2> items;
};

struct p_return_tag {
  std::uint8_t tag_id = 0;
  std::string desc;
};

struct m_role_return_info_tos {
  static constexpr MessageKey messageKey{127, 16256};
};

// The single reward is held by value and so is always present, while the tag, day and recharge
// lists can be empty.
struct m_role_return_info_toc {
  static constexpr MessageKey messageKey{127, 16256};
  std::int32_t left_time = 0;
  std::vector<p_return_tag> return_tag;
  p_return_reward return_reward;
  std::vector<p_return_sevenday> return_sevenday;
  std::vector<p_return_recharge> return_recharge;
};

// tag_id and key together address one reward, and the reply repeats both so that it can be
// matched.
struct m_role_return_reward_tos {
  static constexpr MessageKey messageKey{127, 16257};
  std::uint8_t tag_id = 0, key = 0;
};

struct m_role_return_reward_toc {
  static constexpr MessageKey messageKey{127, 16257};
  std::int32_t error_code = 0;
  std::uint8_t tag_id = 0, key = 0;
};
