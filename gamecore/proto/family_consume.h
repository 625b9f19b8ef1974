// Rewards for what a family consumes.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/reward.h"

struct p_family_consume_log {
  double role_id = 0;
  std::int16_t id = 0;
  std::string role_name;
};

struct p_family_consume_reward {
  // Both have 16 bits, so 32767 is the highest that fetch_num can hold; is_fetched is a separate
  // flag and does not follow from it.
  std::int16_t id = 0, fetch_num = 0;
  bool is_fetched = false;
};

struct m_family_consume_info_tos {
  static constexpr MessageKey messageKey{121, 15488};
};

struct m_family_consume_info_toc {
  // 121 * 128 = 15488 opens the group; reward and pay follow at 15489 and 15490.
  static constexpr MessageKey messageKey{121, 15488};
  std::int32_t total = 0;
  std::vector<p_k_v> pay_list;
  std::vector<p_family_consume_reward> rewards;
  std::vector<p_family_consume_log> logs;
};

struct m_family_consume_reward_tos {
  static constexpr MessageKey messageKey{121, 15489};
  std::int16_t id = 0;
};

// Holds an err_code but no id, unlike the pay message, so the reward it concerns cannot be read
// from this struct alone.
struct m_family_consume_reward_toc {
  static constexpr MessageKey messageKey{121, 15489};
  std::int32_t err_code = 0;
};

struct m_family_consume_pay_tos {
  static constexpr MessageKey messageKey{121, 15490};
  std::int16_t id = 0;
};

struct m_family_consume_pay_toc {
  static constexpr MessageKey messageKey{121, 15490};
  std::int32_t err_code = 0;
  std::int16_t id = 0;
};
