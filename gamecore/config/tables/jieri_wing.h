// Festival gifts for light-wing levels.
#pragma once
#include "gamecore/config/table.h"

struct JieriWingRow {
  int numberid;   // named in the claim
  int class_num;  // the festival class
  int wing_level;
  std::string_view item_reward;  // rewards
};

namespace gameconfig {

extern const Table<&JieriWingRow::numberid> jieri_wing;

}  // namespace gameconfig
