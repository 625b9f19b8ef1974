// The stone maze: six floors with an exit in each corner, of which one leads on; a reward on the seventh, by
// the order of arrival; and a secret room with a boss.
#pragma once
#include <optional>
#include <string_view>

#include "gamecore/manager/base_model.h"
#include "gamecore/manager/grid.h"
#include "gamecore/proto/activity_stone_maze.h"

struct ShiMuMiShiModel : BaseModel<ShiMuMiShiModel> {
  static constexpr int activityId = 33, rewardFloor = 880007, secretRoom = 880008;

  void setTaskData(const m_activity_stone_maze_info_toc& info);
  /// The corner, 1 to 4, of the current floor that lies within three cells; 0: none does.
  static int getDirection(MapCell cell);
  /// Rich text; empty for a rank without a reward.
  static std::string_view getRewardDescByRank(int rank);

  std::optional<m_activity_stone_maze_info_toc> taskData;
  Signal<> taskDataChanged;
  std::int64_t activityEndTime = 0;
  Watched<int> rank = 0;  // of the arrival on the seventh floor; 0: nothing was claimed
};
