/*
 * Holds the last info about the maze and answers two lookups in the configuration: which exit is
 * near a cell, and which reward belongs to a rank.
 */
#include "gamecore/modules/activities/shiMuMiShi/shi_mu_mi_shi_model.h"

#include "gamecore/config/cells.h"
#include "gamecore/config/tables/activity_stone_maze_direction.h"
#include "gamecore/config/tables/activity_stone_maze_reward.h"
#include "gamecore/manager/game_global.h"

void ShiMuMiShiModel::setTaskData(const m_activity_stone_maze_info_toc& info) {
  if (info.end_time != 0) {
    // The rank belongs to a run that ended while the player was elsewhere.
    if (activityEndTime != 0 && activityEndTime <= GameGlobal.serverTime) rank.setModel(0);
    // An end_time of 0 leaves the known end as it is.
    activityEndTime = info.end_time;
  }
  taskData = info;
  // Comes last, because the listeners read taskData and the end time from the model.
  taskDataChanged.emit();
}

int ShiMuMiShiModel::getDirection(MapCell cell) {
  constexpr int reach = 3;
  // The first exit within reach wins, in the table's order.
  for (const ActivityStoneMazeDirectionRow* turn : gameconfig::stoneMazeTurns[GameGlobal.map.mapId])
    for (const gameconfig::Tile tile : gameconfig::tiles(turn->turn_position))
      if (getGridDistance(cell, {tile.x, tile.y}) <= reach) return turn->direction;
  return 0;
}

std::string_view ShiMuMiShiModel::getRewardDescByRank(int rank) {
  // A rank field holds the first and last place of a range: "4|10" covers rank 7. A single number
  // is both ends at once.
  for (const ActivityStoneMazeRewardRow& row : gameconfig::activity_stone_maze_reward)
    if (const auto ranks = gameconfig::numbers(row.rank);
        !ranks.empty() && ranks.front() <= rank && rank <= ranks.back())
      return row.reward_desc;
  return {};
}
