// The maps on the world map.
#pragma once
#include "gamecore/config/lookup.h"

struct WorldMapListRow {
  int map_id;  // its icon is "#map/<map_id>.png"
  std::string_view name;
  int index;  // place in the list
};

namespace gameconfig {

extern const Table<&WorldMapListRow::map_id> worldMapList;

inline const List<WorldMapListRow> worldMapTable{worldMapList, {.order = ascending<&WorldMapListRow::index>}};

}  // namespace gameconfig
