// Dormant commerce: the cumulative recharge, and the market's new prices, profits and visits to a stall.
#pragma once
#include "gamecore/proto/provisional/modules.h"
#include "gamecore/proto/stall.h"

struct m_total_recharge_info_tos {
  static constexpr MessageKey messageKey{provisional::commerce, 1};
};

struct m_total_recharge_info_toc {
  static constexpr MessageKey messageKey{provisional::commerce, 1};
  std::int32_t pay_money = 0;           // ingots recharged in all
  std::vector<std::int32_t> fetch_lst;  // the tiers claimed, in the order of their claims
};

/// Answered by the record above.
struct m_total_recharge_fetch_tos {
  static constexpr MessageKey messageKey{provisional::commerce, 2};
  std::int32_t pay_id = 0;
};

struct m_stall_modify_price_tos {
  static constexpr MessageKey messageKey{provisional::commerce, 3};
  std::int32_t id = 0, price = 0;
};

struct m_stall_modify_price_toc {
  static constexpr MessageKey messageKey{provisional::commerce, 3};
};

struct m_stall_get_profit_tos {
  static constexpr MessageKey messageKey{provisional::commerce, 4};
};

struct m_stall_get_profit_toc {
  static constexpr MessageKey messageKey{provisional::commerce, 4};
  std::int32_t gold = 0;
};

struct m_stall_visit_tos {
  static constexpr MessageKey messageKey{provisional::commerce, 5};
  double role_id = 0;
};

struct m_stall_visit_toc {
  static constexpr MessageKey messageKey{provisional::commerce, 5};
  std::vector<p_stall_goods> goods_list;
};
