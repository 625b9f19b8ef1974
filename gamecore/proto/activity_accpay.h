// The accumulated recharge activity.
#pragma once
#include "gamecore/proto/codec.h"

// Defines a query and a fetch, with keys 58 × 128 = 7424 and 7425, and the record that fills the
// query's list. All four messages carry `acc_type`, so an answer can be matched to the kind that
// was asked for.
struct p_accpay_activity {
  std::int32_t accpay = 0;
  std::uint8_t fetch_status = 0;
  std::int32_t fetch_time = 0;
};

struct m_activity_accpay_info_tos {
  static constexpr MessageKey messageKey{58, 7424};
  std::int32_t acc_type = 0;
};

struct m_activity_accpay_info_toc {
  static constexpr MessageKey messageKey{58, 7424};
  std::int32_t err_code = 0, cur_accpay = 0, acc_type = 0;
  std::vector<p_accpay_activity> info;
};

struct m_activity_accpay_fetch_tos {
  static constexpr MessageKey messageKey{58, 7425};
  // Two int32 side by side: a braced initialiser with the two swapped still compiles.
  std::int32_t type = 0, acc_type = 0;
};

struct m_activity_accpay_fetch_toc {
  static constexpr MessageKey messageKey{58, 7425};
  std::int32_t err_code = 0, type = 0, acc_type = 0;
  std::string reason;
};
