// Which timed activity an NPC stands for, and when the player last came into one by an NPC's dialogue.
#pragma once
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/activities/activity/activity_model.h"

class TimingActivityModel : public BaseModel<TimingActivityModel> {
 public:
  /// By the clock alone; null for an NPC without activities.
  const ActivityRow* getActivityInfoByNpcId(int npcId) const {
    return ActivityModel::nextActivityOfNpc(npcId);
  }

  /// The activity of the latest dialogue.
  void setLastJoinActivityId(int id) { lastJoinId_ = id; }
  const ActivityRow* getLastJoinActivity() const { return gameconfig::activity[lastJoinId_]; }

  /// The player has arrived in that activity.
  void initLastJoinTime() { lastJoinTimeList_[lastJoinId_] = GameGlobal.serverTime; }
  /// 0: never.
  std::int64_t getLastJoinTimeByActivityId(int id) const {
    return lastJoinTimeList_.contains(id) ? lastJoinTimeList_.at(id) : 0;
  }

 private:
  int lastJoinId_ = 0;
  std::map<int, std::int64_t> lastJoinTimeList_;
};
