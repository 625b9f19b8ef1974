// Field bosses: up to three of one name, each on a map of its own.
#pragma once
#include "gamecore/config/table.h"

struct YewaiBossVoRow {
  int group_id;
  std::string_view boss_name;
  std::string_view boss_list;  // monster ids joined by |, each living at the place of its number below
  // where each of them lives: "1|map" open ground, "2|map|NPC" behind an NPC, "0" none
  gameconfig::Numbered<std::string_view, 3> npc_map;
  gameconfig::Numbered<std::string_view, 3> rewardsId;  // by class: see itemsBySex
  int commend_attack;
  double Scale;
  int ismission_fb;  // 1 belongs to the guided first fight alone
};

namespace gameconfig {

extern const Table<&YewaiBossVoRow::group_id> yewaiBossVO;

struct FieldBossHome {
  int monster = 0, map = 0;
  int npc = 0;  // who lets players onto the map; 0: it is open ground
};
/// The bosses of the group that have a place, in their order.
std::vector<FieldBossHome> homesOf(const YewaiBossVoRow& group);

}  // namespace gameconfig
