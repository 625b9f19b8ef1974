// What the list of daily goals and the tip of one task show alike, and that tip.
#pragma once
#include "gamecore/modules/activities/activityPlay/activity_play_model.h"
#include "gamecore/modules/activities/activity_widgets.h"

namespace DailyGoalUi {
/// Empty for a task without one.
std::string pictureOf(const ActiveTaskInfoRow& task);
/// "3/10", red until the target is reached.
Markup countOf(const ActivityPlayModel::Task& task);
}  // namespace DailyGoalUi

class TaskTipView : public ui::BaseLayer {
 public:
  explicit TaskTipView(const ActivityPlayModel::Task& task);

  bool onTouchBegan(const Touch& touch) override;

 private:
  void initTop(const ActivityPlayModel::Task& task);
  void initBottom(const std::vector<GoodsPtr>& goods, float height);
};
