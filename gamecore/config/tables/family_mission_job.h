// What the offices of a family earn.
#pragma once
#include "gamecore/config/table.h"

struct FamilyMissionJobRow {
  int index;   // 1 leader, 2 vice leader, 3 elder
  int reward;  // contribution
  int num;     // a day
};

namespace gameconfig {

extern const Table<&FamilyMissionJobRow::index> family_mission_job;

}  // namespace gameconfig
