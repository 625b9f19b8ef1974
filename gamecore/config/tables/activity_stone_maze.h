// The floors of the stone maze; a map without a row is none.
#pragma once
#include "gamecore/config/table.h"

struct ActivityStoneMazeRow {
  int map_id;
  std::string_view map_name;
};

namespace gameconfig {

extern const Table<&ActivityStoneMazeRow::map_id> activity_stone_maze;

}  // namespace gameconfig
