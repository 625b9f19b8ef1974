// What the first to arrive in the stone maze are given, by rank.
#pragma once
#include "gamecore/config/table.h"

struct ActivityStoneMazeRewardRow {
  int id;
  std::string_view rank;                           // one rank, or the first and the last joined by |
  gameconfig::Numbered<std::string_view, 5> item;  // item and count joined by |; "0" none
  std::string_view reward_desc;                    // rich text
};

namespace gameconfig {

extern const Table<&ActivityStoneMazeRewardRow::id> activity_stone_maze_reward;

}  // namespace gameconfig
