// Gift packs for a grade.
#pragma once
#include "gamecore/proto/codec.h"

// Lists gifts in one pair and buys a single one in the other; the buy toc has gift_id too, which
// lets a receiver match it to its tos.
struct m_grade_shop_list_tos {
  static constexpr MessageKey messageKey{207, 26496};
};

struct m_grade_shop_list_toc {
  static constexpr MessageKey messageKey{207, 26496};
  std::vector<std::int32_t> buy_gift_list;
};

struct m_grade_shop_buy_tos {
  static constexpr MessageKey messageKey{207, 26497};
  std::int32_t gift_id = 0;
};

struct m_grade_shop_buy_toc {
  static constexpr MessageKey messageKey{207, 26497};
  std::int32_t gift_id = 0;
};
