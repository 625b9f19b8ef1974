// The open-server shop.
#pragma once
#include "gamecore/proto/codec.h"

// Pairs a goods id with the number remaining; it has no price.
struct p_sale_item {
  std::int32_t goods_id = 0, remain_num = 0;
};

struct m_open_shop_info_tos {
  static constexpr MessageKey messageKey{208, 26624};
};

struct m_open_shop_info_toc {
  static constexpr MessageKey messageKey{208, 26624};
  std::vector<p_sale_item> sale_list;
};

// No toc type here has its key, 208 * 128 + 1 = 26625.
struct m_open_shop_buy_tos {
  static constexpr MessageKey messageKey{208, 26625};
  std::int32_t goods_id = 0, num = 0;
};
