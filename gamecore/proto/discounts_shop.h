// The discount shop.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/goods.h"

struct m_discounts_shop_info_tos {
  static constexpr MessageKey messageKey{164, 20992};
  std::uint8_t shop_type = 0, act_type = 0;
  bool is_refresh = false;
};

struct m_discounts_shop_info_toc {
  static constexpr MessageKey messageKey{164, 20992};
  std::uint8_t shop_type = 0, act_type = 0;
  std::int32_t refresh_time = 0;
  std::vector<p_shop> sale_list;
};

struct m_discounts_shop_buy_tos {
  static constexpr MessageKey messageKey{164, 20993};
  std::uint8_t shop_type = 0, act_type = 0;
  std::int32_t goods_id = 0, num = 0;
};
