// Levels of the wardrobe.
#pragma once
#include "gamecore/config/table.h"

struct FashionsWardrobeRow {
  int level;  // the key, from 0
  int exp;
  gameconfig::Numbered<int, 3> hp;      // life, by class
  gameconfig::Numbered<int, 3> attack;  // by class
  int defence, magic_defence;
  int combat_power;
};

namespace gameconfig {

extern const Table<&FashionsWardrobeRow::level> fashions_wardrobe;

}  // namespace gameconfig
