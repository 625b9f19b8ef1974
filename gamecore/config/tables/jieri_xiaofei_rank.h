// The places of the wealth ranking and what they give.
#pragma once
#include "gamecore/config/cells.h"
#include "gamecore/config/table.h"

struct JieriXiaofeiRankRow {
  int id;
  int type;                          // the festival class
  std::string_view start_end_date;   // first and last day joined by |; "0" at any time
  int rank;                          // 1 to 3
  int rank_min;                      // ingots to spend for the place
  std::string_view reward_list;      // rewards for everybody
  std::string_view categoryReward1;  // rewards by class
  std::string_view categoryReward2;
  std::string_view categoryReward3;
};

namespace gameconfig {

extern const Table<&JieriXiaofeiRankRow::id> jieri_xiaofei_rank;

/// The places of one festival class on a day, rising: those whose window holds the day, else those without
/// one.
std::vector<const JieriXiaofeiRankRow*> wealthRanking(int festivalClass, Date day);

}  // namespace gameconfig
