// The activity hall: today's timed activities, what the chosen one gives, and the way to those that run.
#pragma once
#include "gamecore/modules/activities/activity/activity_model.h"
#include "gamecore/modules/activities/activity_widgets.h"

class ActivityHallView : public ui::BasePanel {
 public:
  ActivityHallView();

 private:
  void fillRow(Node& cell, int index);
  void showDetails(int index);

  ui::Form form_{*this, "ActivityHallView"};
  std::vector<ActivityModel::Entry> rows_ = ActivityModel::getInstance().getActivityListByStatus();
  Ref<> desc_, rewards_;
};
