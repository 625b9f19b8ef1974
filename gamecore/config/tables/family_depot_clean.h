// How long the family depot keeps equipment of each rebirth grade from being destroyed.
#pragma once
#include "gamecore/config/table.h"

struct FamilyDepotCleanRow {
  int grade;
  int open_day;  // last server day
};

namespace gameconfig {

extern const Table<&FamilyDepotCleanRow::grade> family_depot_clean;

}  // namespace gameconfig
