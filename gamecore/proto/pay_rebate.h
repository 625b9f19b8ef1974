// Recharge rebates.
#pragma once
#include "gamecore/proto/codec.h"

struct m_pay_rebate_info_tos {
  static constexpr MessageKey messageKey{66, 8448};
  std::uint8_t pay_type = 0;
};

struct m_pay_rebate_info_toc {
  static constexpr MessageKey messageKey{66, 8448};
  std::uint8_t pay_type = 0;
  std::int32_t need_rest_gold = 0;
  // Two independent lists of int32 values; the struct does not stop a value from appearing in
  // both.
  std::vector<std::int32_t> not_finish_list, can_fetch_list;
};

struct m_pay_rebate_fetch_tos {
  static constexpr MessageKey messageKey{66, 8449};
  std::uint8_t pay_type = 0;
  std::int32_t pay_id = 0;
};

// The same fields and key as the tos type, so the pair of pay_type and pay_id identifies the
// rebate on both sides.
struct m_pay_rebate_fetch_toc {
  static constexpr MessageKey messageKey{66, 8449};
  std::uint8_t pay_type = 0;
  std::int32_t pay_id = 0;
};

// Has no tos type under its key, 66 * 128 + 2 = 8450.
struct m_pay_rebate_notice_toc {
  static constexpr MessageKey messageKey{66, 8450};
  std::uint8_t type = 0;
  std::int32_t need_pay = 0, gift_id = 0;
};

struct m_pay_rebate_result_tos {
  static constexpr MessageKey messageKey{66, 8451};
};

struct m_pay_rebate_result_toc {
  static constexpr MessageKey messageKey{66, 8451};
  std::uint8_t tag = 0;
};
