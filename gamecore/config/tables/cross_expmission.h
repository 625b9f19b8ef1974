// The demon-subduing missions of the cross-server island.
#pragma once
#include "gamecore/config/table.h"

struct CrossExpmissionRow {
  int id;                          // the server names the mission by it
  int reward1;                     // experience
  std::string_view reward2;        // "{item id,count}"
  std::string_view extra_reward1;  // rewards after reward_times completions
  int reward_times;
  std::string_view quick_pay;  // "{item id,count}" to finish at once
  int two_finsh;               // ingots of the double claim
  int three_finish;            // ingots of the triple claim
};

namespace gameconfig {

extern const Table<&CrossExpmissionRow::id> cross_expmission;

}  // namespace gameconfig
