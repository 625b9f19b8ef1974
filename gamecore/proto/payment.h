// Payments: orders, results and double gold.
#pragma once
#include "gamecore/proto/codec.h"

struct m_payment_request_tos {
  static constexpr MessageKey messageKey{95, 12160};
  std::int32_t pay_gold = 0;
  std::uint8_t type = 0;
};

struct m_payment_request_toc {
  static constexpr MessageKey messageKey{95, 12160};
  // This pay_type is an int32, whereas type in m_payment_request_tos is one byte.
  std::int32_t pay_gold = 0, pay_type = 0;
  std::string order_id, product_id, callback_url;
};

struct m_payment_request_double_tos {
  static constexpr MessageKey messageKey{95, 12161};
};

struct m_payment_request_double_toc {
  static constexpr MessageKey messageKey{95, 12161};
  // One flag for each of three amounts; the message has no place for another amount without a new
  // field.
  bool is_double_500 = false, is_double_1000 = false, is_double_3000 = false;
};

struct m_payment_pay_result_toc {
  static constexpr MessageKey messageKey{95, 12162};
  std::int32_t price = 0;
  // The one data field shared with m_payment_request_toc, and so the one by which a result can be
  // matched to an order.
  std::string order_id;
};

struct m_payment_vipcard_tos {
  static constexpr MessageKey messageKey{95, 12163};
  std::int32_t pay_gold = 0;
  std::uint8_t vip_type = 0;
};
