// The accumulated recharge of a new server.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/reward.h"

// Defines two exchanges, in which a `_tos` and a `_toc` type share one key, so the key alone
// doesn't tell them apart. The key's second number is the first times 128 plus an index: 210 × 128
// = 26880, then 26881.
struct m_acc_recharge_info_tos {
  static constexpr MessageKey messageKey{210, 26880};
};

struct m_acc_recharge_info_toc {
  static constexpr MessageKey messageKey{210, 26880};
  std::uint8_t type = 0;
  std::int32_t end_time = 0, acc_gold = 0;
  std::vector<p_reward> reward_list;
};

struct m_acc_recharge_fetch_tos {
  static constexpr MessageKey messageKey{210, 26881};
  std::int32_t id = 0;
};

struct m_acc_recharge_fetch_toc {
  static constexpr MessageKey messageKey{210, 26881};
  std::vector<p_reward> reward_list;
};
