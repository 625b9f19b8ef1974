// The achievements of a new server: tasks, and rewards for numbers of completed ones.
#pragma once
#include <map>

#include "gamecore/manager/base_model.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/proto/records/reward.h"

struct AchievementActModel : BaseModel<AchievementActModel> {
  void updateTaskProgress(const p_progress& told) {
    const auto task = std::ranges::find(tasks, told.key, &p_progress::key);
    if (task != tasks.end()) *task = told;
  }
  bool isNotice() const {
    return end_time > GameGlobal.serverTime &&
           std::ranges::any_of(rewardStatus, [](const auto& step) { return step.second == 1; });
  }

  std::int64_t end_time = 0;
  std::vector<p_progress> tasks;
  std::map<int, int> rewardStatus;  // by step
  Signal<> changed;
};
