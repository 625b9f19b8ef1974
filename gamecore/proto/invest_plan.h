// The investment plan.
#pragma once
#include "gamecore/proto/codec.h"

// Tracks one plan, with what was already fetched in a vector that starts empty. The info toc lists
// such plans; fetching names a fetch_id with a day, investing only an id. Both of those toc types
// carry succ and err_code, but the fetch toc alone adds a reason.
struct p_invest_plan_info {
  std::int32_t id = 0;
  std::uint8_t status = 0;
  std::int32_t buy_time = 0;
  std::int16_t income_day = 0;
  std::vector<std::int16_t> fetched_list;
};

struct m_invest_plan_info_tos {
  static constexpr MessageKey messageKey{68, 8704};
};

struct m_invest_plan_info_toc {
  static constexpr MessageKey messageKey{68, 8704};
  std::vector<p_invest_plan_info> list;
};

struct m_invest_plan_fetch_tos {
  static constexpr MessageKey messageKey{68, 8705};
  std::int32_t fetch_id = 0;
  // Limited to 0 to 255, narrower than the int16 entries of fetched_list.
  std::uint8_t day = 0;
};

struct m_invest_plan_fetch_toc {
  static constexpr MessageKey messageKey{68, 8705};
  bool succ = false;
  std::int32_t err_code = 0;
  std::string reason;
};

struct m_invest_plan_invest_tos {
  static constexpr MessageKey messageKey{68, 8706};
  std::int32_t id = 0;
};

struct m_invest_plan_invest_toc {
  static constexpr MessageKey messageKey{68, 8706};
  bool succ = false;
  std::int32_t err_code = 0;
};
