// The temple activity: its bosses give tokens, which an envoy exchanges for infusion stones.
#pragma once
#include "gamecore/config/first_row.h"
#include "gamecore/config/tables/activity_jialan_reward.h"
#include "gamecore/manager/base_model.h"

struct JiaLanModel : BaseModel<JiaLanModel> {
  static constexpr int activityId = 39;

  static const ActivityJialanRewardRow& getConfig() {
    return gameconfig::firstRow(gameconfig::activity_jialan_reward);
  }

  /// The list has a status after each boss; 0 is alive.
  void setData(const std::vector<std::int32_t>& bossList) {
    remainCount = 0;
    for (std::size_t status = 1; status < bossList.size(); status += 2) remainCount += bossList[status] == 0;
    changed.emit();
  }

  int remainCount = 0;
  std::int64_t end_time = 0;
  std::int64_t fresh_time = 0;  // when bosses come back; 0: all are up
  Signal<> changed;
};
