// The castellan's suit, and what a character earns while its player is away.
#pragma once
#include "gamecore/proto/provisional/modules.h"
#include "gamecore/proto/records/goods.h"
#include "gamecore/proto/records/reward.h"

struct m_merge_shop_buy_tos {
  static constexpr MessageKey messageKey{provisional::opening, 1};
  std::int32_t gift_id = 0, num = 0;
};

struct m_merge_shop_buy_toc {
  static constexpr MessageKey messageKey{provisional::opening, 1};
  std::int32_t err_code = 0, gift_id = 0;
};

/// Pushed at login and after each change.
struct m_offline_earnings_toc {
  static constexpr MessageKey messageKey{provisional::opening, 2};
  std::int32_t err_code = 0, offline_time = 0, get_equip_num = 0;
  std::int32_t pick_level = 0, pick_level_num = 0, pick_grade = 0, pick_grade_num = 0;
  double offline_exp = 0;
  std::vector<std::int32_t> ids;  // the item types that were picked up
};

struct m_offline_hang_notice_toc {
  static constexpr MessageKey messageKey{provisional::opening, 3};
  std::int32_t err_code = 0;
  bool is_show = false;
};

struct m_offline_hang_fetch_tos {
  static constexpr MessageKey messageKey{provisional::opening, 4};
  std::int32_t type = 0;  // 0 free, 3 threefold
};

struct m_offline_hang_pick_setting_tos {
  static constexpr MessageKey messageKey{provisional::opening, 5};
  std::vector<p_k_v> setting;  // 1 and 2: the switch and threshold of the level; 3 and 4: of the grade
};

struct m_offline_depot_info_tos {
  static constexpr MessageKey messageKey{provisional::opening, 6};
};

struct m_offline_depot_info_toc {
  static constexpr MessageKey messageKey{provisional::opening, 6};
  std::int32_t err_code = 0, depot_num = 0;
  std::vector<p_goods> goods_lst;
};

struct m_offline_depot_fetch_tos {
  static constexpr MessageKey messageKey{provisional::opening, 7};
  std::vector<std::int32_t> goodsid;
};

struct m_offline_depot_fetch_toc {
  static constexpr MessageKey messageKey{provisional::opening, 7};
  std::int32_t err_code = 0;
  std::vector<p_goods> goods;
};
