// The boxes that a day's activeness opens.
#pragma once
#include "gamecore/config/table.h"

struct ActiveTaskRewardsRow {
  int id;
  int reward_id;                                     // named in the claim
  int minProceeds;                                   // where its part of the bar begins
  int proceeds;                                      // what opens it
  gameconfig::Numbered<std::string_view, 4> reward;  // items; "0" none
  gameconfig::Numbered<int, 4> num;
};

namespace gameconfig {

extern const Table<&ActiveTaskRewardsRow::id> activeTaskRewards;

}  // namespace gameconfig
