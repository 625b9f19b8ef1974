// Groups in which the bag offers things for recycling.
#pragma once
#include "gamecore/config/table.h"

struct EquipRecycleShowRow {
  int id;                // the key, and the order
  int career;            // 10: takes what only war gods wear
  std::string_view lev;  // else the levels that it takes, "1,49"; "0" all
  int zhuansheng;        // else, above 0, the rebirth grade that it takes
  std::string_view name;
  std::string_view openday;   // days on which it is offered, "4,0" from the fourth on; "0" always
  int hefu;                   // 1: offered on merged servers whatever the day
  std::string_view kuangshi;  // else the item types that it takes
};

namespace gameconfig {

extern const Table<&EquipRecycleShowRow::id> equipRecycleShow;

}  // namespace gameconfig
