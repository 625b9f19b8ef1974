// The temple's ranking and challenges, and the cross-server lottery.
#pragma once
#include "gamecore/proto/provisional/modules.h"
#include "gamecore/proto/records/reward.h"
#include "gamecore/proto/records/unsent.h"

// The module works out as 240, ten above start, which makes this key {240, 1}.
struct m_shendian_rank_tos {
  static constexpr MessageKey messageKey{provisional::instances, 1};
};

// The order of the list carries the ranking, so a receiver that sorts or merges it loses the
// places.
struct m_shendian_rank_toc {
  static constexpr MessageKey messageKey{provisional::instances, 1};
  std::vector<p_shendian_rank> list;  // the fastest first
};

struct m_shendian_info_tos {
  static constexpr MessageKey messageKey{provisional::instances, 2};
};

struct m_shendian_info_toc {
  static constexpr MessageKey messageKey{provisional::instances, 2};
  std::vector<p_k_v> fighted_list;  // each difficulty with its challenges left
};

struct m_cross_lottery_info_tos {
  static constexpr MessageKey messageKey{provisional::instances, 3};
};

// Describes the current draw together with the player's part in it: my_no_list holds the player's
// own numbers and is empty by default.
struct m_cross_lottery_info_toc {
  static constexpr MessageKey messageKey{provisional::instances, 3};
  std::int32_t item = 0, num = 0, price = 0;
  std::int32_t sold = 0, offered = 0;  // shares
  std::int32_t draw_time = 0, next_time = 0;
  std::string last_winner;
  std::vector<std::int32_t> my_no_list;
};

struct m_cross_lottery_history_tos {
  static constexpr MessageKey messageKey{provisional::instances, 4};
};

struct m_cross_lottery_history_toc {
  static constexpr MessageKey messageKey{provisional::instances, 4};
  std::vector<p_cross_lottery_log> list;
};

struct m_cross_lottery_my_history_tos {
  static constexpr MessageKey messageKey{provisional::instances, 5};
};

// Has the same layout as m_cross_lottery_history_toc but a narrower choice of draws. The two stay
// separate types because each carries its own key, 4 for the general list and 5 for this one.
struct m_cross_lottery_my_history_toc {
  static constexpr MessageKey messageKey{provisional::instances, 5};
  std::vector<p_cross_lottery_log> list;  // the draws in which the player had numbers
};
