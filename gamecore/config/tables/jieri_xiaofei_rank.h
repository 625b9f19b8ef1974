// The places of the wealth ranking and what they give.
#pragma once
#include "gamecore/config/table.h"

struct JieriXiaofeiRankRow {
  int id;
  int type;                          // the festival class
  std::string_view start_end_date;   // a window of dates, as dateWindow reads it; "0" at any time
  int rank;                          // 1 to 3
  int rank_min;                      // ingots to spend for the place
  std::string_view reward_list;      // reward list for everybody
  std::string_view categoryReward1;  // reward lists by class
  std::string_view categoryReward2;
  std::string_view categoryReward3;
};

namespace gameconfig {

extern const Table<&JieriXiaofeiRankRow::id> jieri_xiaofei_rank;

}  // namespace gameconfig
