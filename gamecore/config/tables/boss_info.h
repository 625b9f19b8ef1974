// What the boss hall tells about each boss.
#pragma once
#include "gamecore/config/table.h"

struct BossInfoRow {
  int bossId;
  int TypeID;                   // 1 stands on open maps, else an NPC leads there
  std::string_view npc_map_id;  // maps joined by |, or the NPC
  std::string_view desc;        // rich text
  std::string_view rewardsId;   // see itemsBySex
};

namespace gameconfig {

extern const Table<&BossInfoRow::bossId> bossInfo;

}  // namespace gameconfig
