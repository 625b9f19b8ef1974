// Destinations of the transfer stone.
#pragma once
#include "gamecore/config/lookup.h"

struct NewcomerRollRow {
  int id;
  int mapTypeID;                 // 1 cities, 2 the wild
  std::string_view mapTypeName;  // heading of the group, on its first row
  int mapID;                     // a map, or an NPC whose map sets the entry level
  std::string_view mapName;
  int transferPointX;  // with transferPointY 0 the server picks the tile
  int transferPointY;
};

namespace gameconfig {

extern const Table<&NewcomerRollRow::id> newcomerRoll;

inline const ListBy<&NewcomerRollRow::mapTypeID> transferStoneConfig{newcomerRoll};

}  // namespace gameconfig
