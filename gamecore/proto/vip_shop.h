// The VIP shop.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/goods.h"

struct m_vip_shop_info_tos {
  static constexpr MessageKey messageKey{175, 22400};
};

struct m_vip_shop_info_toc {
  static constexpr MessageKey messageKey{175, 22400};
  // Each p_shop is read by its own Wire; if one ends early, the null pointer stops the loop and
  // the whole read fails.
  std::vector<p_shop> sale_list;
};

// Sends 8 bytes, goods_id before num; both are int32, so swapping them would still compile.
struct m_vip_shop_buy_tos {
  static constexpr MessageKey messageKey{175, 22401};
  std::int32_t goods_id = 0, num = 0;
};
