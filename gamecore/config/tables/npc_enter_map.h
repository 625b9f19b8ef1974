// The dialogues of NPCs that let players into a map, or into one floor of several.
#pragma once
#include "gamecore/config/table.h"

struct NpcEnterMapRow {
  int npc_id;
  int map_id;  // entered when no floor fits; 0 none
  std::string_view title;
  std::string_view des;
  int cost_id;  // the ticket; 0 free
  int cost_num;
  // which of the lines below stand in the dialogue, in this order: "5|2|3|4"; "0" none
  std::string_view show;
  // label and value joined by |; 1 may have a kind and a number, 4 item ids joined by commas
  gameconfig::Numbered<std::string_view, 5> type;
  gameconfig::Numbered<std::string_view, 7> choose_map;   // the floors: see npcFloors
  gameconfig::Numbered<std::string_view, 7> choose_cont;  // who may enter them
  int if_only_one;  // 1 the floors before the player's own may be chosen too
  // mission and map joined by a comma, the pairs by |: where a guided player goes
  std::string_view newcomer_mapid;
  int enter_map;  // 1 the button works without tickets
};

namespace gameconfig {

extern const Table<&NpcEnterMapRow::npc_id> npcEnterMap;

}  // namespace gameconfig
