// Steps of the day's experience refining.
#pragma once
#include "gamecore/config/table.h"

struct ExpLianzhiRow {
  int num;           // the key
  std::int64_t exp;  // what the step gives
  int gold;          // ingots
};

namespace gameconfig {

extern const Table<&ExpLianzhiRow::num> exp_lianzhi;

}  // namespace gameconfig
