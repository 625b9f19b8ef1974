// The people of the world: where they stand, what they say and what they do.
#pragma once
#include "gamecore/config/table.h"

struct NpcBaseVoRow {
  int id;
  std::string_view name;
  std::string_view skin;  // an animation
  int mapid;
  int xpos;
  int ypos;
  std::string_view content;     // rich text; "name" stands for the player, "0" nothing
  std::string_view npcNAIdStr;  // what talking to the NPC does; "" or "0" nothing
  std::string_view voice;       // sounds joined by |, one is played; "" or "0" silence
  std::string_view head;        // "icon/head/halfhead/<head>.png"
  bool isShowInSmallMap;
  std::string_view ShowInSmallMap_name;  // the short name on the map window
};

namespace gameconfig {

extern const Table<&NpcBaseVoRow::id> npcBaseVo;

}  // namespace gameconfig
