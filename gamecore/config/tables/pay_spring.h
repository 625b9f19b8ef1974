// Days on which one pack of ingots pays a double rebate.
#pragma once
#include "gamecore/config/table.h"

struct PaySpringRow {
  int pay_gold;                           // the key: the ingots of the pack
  std::string_view start_time, end_time;  // first and last day, as {2019,2,2}
};

namespace gameconfig {

extern const Table<&PaySpringRow::pay_gold> paySpring;

}  // namespace gameconfig
