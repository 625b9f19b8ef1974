// The seal valley, where players summon guards against waves of monsters.
#pragma once
#include "gamecore/config/table.h"

struct TdFbRow {
  int map_id;
  int itemid1;    // summons the low guard
  int help_npc1;  // the low guard, a monster
  int itemid2;    // the high guard, likewise
  int help_npc2;
  int max_num;             // guards in one run
  std::string_view mult1;  // price of the double reward: kind of money and amount
  int total_exp;
  int each_exp;                 // that an inspiration gives a guard
  int max_exp;                  // of a guard
  std::string_view newr_paths;  // good places for guards: see tiles
  int speed;                    // milliseconds between inspirations
};

namespace gameconfig {

extern const Table<&TdFbRow::map_id> tdFb;

}  // namespace gameconfig
