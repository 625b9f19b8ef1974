// The turns on the floors of the stone maze.
#pragma once
#include "gamecore/config/lookup.h"

struct ActivityStoneMazeDirectionRow {
  int id;
  int map_id;
  std::string_view turn_position;  // "{x,y}"
  int direction;                   // 1 to 4
};

namespace gameconfig {

extern const Table<&ActivityStoneMazeDirectionRow::id> activity_stone_maze_direction;

inline const ListBy<&ActivityStoneMazeDirectionRow::map_id> stoneMazeTurns{activity_stone_maze_direction};

}  // namespace gameconfig
