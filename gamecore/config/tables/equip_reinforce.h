// An older reinforcement, by type and level.
#pragma once
#include "gamecore/config/table.h"

struct EquipReinforceRow {
  int id;  // the key
  int type;
  int level;
  int attack;
};

namespace gameconfig {

extern const Table<&EquipReinforceRow::id> equipReinforce;

}  // namespace gameconfig
