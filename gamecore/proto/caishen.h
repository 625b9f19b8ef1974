// The prayer to the god of wealth.
#pragma once
#include "gamecore/proto/codec.h"

struct m_caishen_info_tos {
  static constexpr MessageKey messageKey{90, 11520};
};

struct m_caishen_info_toc {
  static constexpr MessageKey messageKey{90, 11520};
  // The times left are not sent but follow from maximum less used: with gold_max_times 5 and
  // gold_used_times 2, 3 are left.
  std::int32_t silver_used_times = 0, silver_max_times = 0, gold_used_times = 0, gold_max_times = 0,
               silver_gain = 0, silver_cost = 0, gold_gain = 0, gold_cost = 0, total_gain_silver = 0,
               total_gain_gold = 0;
};

struct m_caishen_fetch_tos {
  static constexpr MessageKey messageKey{90, 11521};
  std::uint8_t type = 0;
};

// Repeats type because gain and cost are single fields here, not split into silver and gold as in
// the info reply.
struct m_caishen_fetch_toc {
  static constexpr MessageKey messageKey{90, 11521};
  std::int32_t err_code = 0;
  std::uint8_t type = 0;
  std::int32_t gain = 0, cost = 0;
  bool is_baoji = false;
};
