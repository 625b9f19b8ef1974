// Bonuses of that reinforcement for several pieces at one level.
#pragma once
#include "gamecore/config/table.h"

struct EquipReinforceNumRow {
  int id;          // the key
  int level, num;  // so many pieces of at least the level
  int hit;
};

namespace gameconfig {

extern const Table<&EquipReinforceNumRow::id> equipReinforceNum;

}  // namespace gameconfig
