// What several runes of a tier give.
#pragma once
#include "gamecore/config/table.h"

struct FuwenTaozhuangRow {
  int index;                                  // the key
  int suit_level;                             // the tier
  int count;                                  // runes of at least that tier
  int role_damage_rate, monster_damage_rate;  // per cent more damage of the combined skill
  int nuqi_recover_rate;                      // per cent faster rage
};

namespace gameconfig {

extern const Table<&FuwenTaozhuangRow::index> fuwen_taozhuang;

}  // namespace gameconfig
