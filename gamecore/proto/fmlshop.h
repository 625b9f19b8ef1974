// The family shop.
#pragma once
#include "gamecore/proto/codec.h"

struct p_fmlshop_item {
  std::int32_t id = 0, price = 0, num = 0;
};

struct m_fmlshop_list_tos {
  static constexpr MessageKey messageKey{44, 5632};
};

struct m_fmlshop_list_toc {
  static constexpr MessageKey messageKey{44, 5632};
  std::vector<p_fmlshop_item> items;
};

struct m_fmlshop_buy_tos {
  static constexpr MessageKey messageKey{44, 5633};
  // No amount is given here; the _toc struct has item_num beside the item_id.
  std::int32_t item_id = 0;
};

struct m_fmlshop_buy_toc {
  // 44 * 128 + 1 = 5633, the same as in the _tos struct.
  static constexpr MessageKey messageKey{44, 5633};
  double role_id = 0;
  std::int32_t item_id = 0, item_num = 0;
};
