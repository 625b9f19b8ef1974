// The layered instance: a timed activity in a tower, in which passes buy the way to the next layer.
#pragma once
#include <set>

#include "gamecore/config/tables/activity_shenwei.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/activity_shenwei.h"

class ShenWeiModel : public BaseModel<ShenWeiModel> {
 public:
  /// The evening's run is 31, but the times of arrival are kept under this one.
  static constexpr int activityId = 30;
  static bool getIsShenWeiMap(int mapId) { return gameconfig::shenweiByMap[mapId] != nullptr; }

  /// The layer must have a row.
  void setLayerData(const m_activity_shenwei_enter_toc& entry);
  const ActivityShenweiRow& currentLayer() const { return gameconfig::activity_shenwei.at(currentLayer_); }
  /// Null on the top layer.
  const ActivityShenweiRow* nextLayer() const { return gameconfig::activity_shenwei[currentLayer_ + 1]; }
  /// The player has been here before, so the way on is free.
  bool getHasPass() const { return hasPass_; }
  Signal<> layerChanged;

  void setData(const m_activity_shenwei_info_toc& bosses);
  bool isBossKilled() const { return killed_.contains(currentLayer().bossId); }
  Signal<> bossesChanged;

  void setCloseDoorTime(const m_activity_shenwei_close_door_toc& times);
  // Server times; 0 before the server has said.
  int getCloseDoorTime() const { return times_.close_door_time; }
  int getEndTime() const { return times_.end_time; }
  Signal<> timesChanged;

  /// The player has left the tower: nothing of this run holds for the next.
  void forgetRun() { *this = {}; }

 private:
  int currentLayer_ = 1;
  bool hasPass_ = false;
  std::set<int> killed_;
  m_activity_shenwei_close_door_toc times_;
};
