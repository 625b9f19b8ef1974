// Bonuses for the levels of all special stones of a character together.
#pragma once
#include "gamecore/config/table.h"

struct SpecialStoneLevelRow {
  int level;                        // the key: the sum of the stones' levels
  gameconfig::Numbered<int, 3> hp;  // life, by class
  int god_damage;
  int combat_power;
};

namespace gameconfig {

extern const Table<&SpecialStoneLevelRow::level> specialStoneLevel;

}  // namespace gameconfig
