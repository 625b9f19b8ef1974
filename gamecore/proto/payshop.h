// The recharge goods on sale.
#pragma once
#include "gamecore/proto/codec.h"

struct p_payshop_goods {
  // Whole int32 amounts, so neither can hold a fraction.
  std::int32_t money_fen = 0, gold = 0;
};

struct m_payshop_list_tos {
  static constexpr MessageKey messageKey{131, 16768};
};

struct m_payshop_list_toc {
  static constexpr MessageKey messageKey{131, 16768};
  std::vector<p_payshop_goods> all_goods;
};

// Has the same data fields as m_payment_vipcard_tos but another key, {131, 16769} against {95,
// 12163}.
struct m_payshop_testbuy_tos {
  static constexpr MessageKey messageKey{131, 16769};
  std::int32_t pay_gold = 0;
  std::uint8_t vip_type = 0;
};

struct m_payshop_testbuy_toc {
  static constexpr MessageKey messageKey{131, 16769};
};
