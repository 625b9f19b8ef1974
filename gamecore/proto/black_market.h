// The timed black market.
#pragma once
#include "gamecore/proto/codec.h"

// Carries both prices and the discount as text, so an offer can be shown without calculating the
// discount.
struct p_black_market {
  std::int32_t type_id = 0, unit = 0;
  bool is_bind = false;
  std::int32_t total_num = 0, buy_num = 0, price = 0, original_price = 0;
  std::string discount_str;
};

struct m_black_market_info_tos {
  static constexpr MessageKey messageKey{125, 16000};
};

// start_time and end_time cover the whole list; no offer has times of its own.
struct m_black_market_info_toc {
  static constexpr MessageKey messageKey{125, 16000};
  std::int32_t start_time = 0, end_time = 0;
  bool can_buy = false;
  std::int32_t pay_limit = 0, grade_limit = 0;
  std::string depict;
  std::vector<p_black_market> list;
};

// Names the offer by type_id; there is no field for an amount.
struct m_black_market_buy_tos {
  static constexpr MessageKey messageKey{125, 16001};
  std::int32_t type_id = 0;
};

// type_id comes back with err_code, so a result can be tied to its offer when several purchases
// are under way.
struct m_black_market_buy_toc {
  static constexpr MessageKey messageKey{125, 16001};
  std::int32_t err_code = 0, type_id = 0;
};
