// Bonuses of a purgatory suit.
#pragma once
#include "gamecore/config/table.h"

struct EquipThunderSuitRow {
  int uid;  // the key
  int suit_type;
  int suit_level;
  int amplify, immune;  // damage given and taken
};

namespace gameconfig {

extern const Table<&EquipThunderSuitRow::uid> equip_thunder_suit;

}  // namespace gameconfig
