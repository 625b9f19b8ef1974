// Ancient bosses, who wake after enough others have died.
#pragma once
#include "gamecore/config/lookup.h"

struct AncientBossRow {
  int boss_id;
  int id;
  int group_id;
  std::string_view boss_name;
  std::string_view target_boss_list;  // whose deaths count: monster ids joined by |
  int total_kill_num;                 // deaths that wake it
  std::string_view born_pos;          // "{map,[{x,y},...]}|...": see numbers, the first of them is the map
  gameconfig::Numbered<std::string_view, 3> rewardsId;  // by class: see itemsBySex
  int commend_attack;
  double Scale;
};

namespace gameconfig {

extern const Table<&AncientBossRow::boss_id> ancientBoss;

inline const RowBy<&AncientBossRow::id> ancientBoss2{ancientBoss};

}  // namespace gameconfig
