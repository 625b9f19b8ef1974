// What the daily demon hunts give by stars. What holds for all of them stands on the first row.
#pragma once
#include "gamecore/config/lookup.h"

struct StarMissionRow {
  int ID;
  int level;  // the daily mission
  int star_num;
  int exp;
  int shengwang;                      // prestige
  int star_cost_gold;                 // of new stars
  std::string_view double_cost_gold;  // kind of money and amount: "{4,50}"
  int double_vip;
  int quick_cost_item;  // 1 finishing at once needs the privilege card
};

namespace gameconfig {

extern const Table<&StarMissionRow::ID> starMission;

inline const RowBy<&StarMissionRow::level, &StarMissionRow::star_num> starRewards{starMission};

}  // namespace gameconfig
