// The page of the daily goals: the tasks, and below them the bar with the boxes.
#pragma once
#include "gamecore/modules/activities/activityPlay/task_tip_view.h"

/// In a host it lists one task a row. Without one it is a window of its own, with two.
class ActivityPlayView : public ui::BaseLayer {
 public:
  explicit ActivityPlayView(const OpenClose& how);

 private:
  void createItem(Node& cell, const ActivityPlayModel::Task& task);
  Own<Node> newTaskAction(const ActivityPlayModel::Task& task);
  void showTaskTip(const ActivityPlayModel::Task& task);
  void go(const ActiveTaskInfoRow& task) const;

  void initBottomView(float width);
  void createBox(const ActivityPlayModel::Box& box, int number);
  void updateTableView();
  void updateBoxStatus();

  ActivityPlayModel& model_ = ActivityPlayModel::getInstance();
  const bool hosted_;
  Ref<> page_, boxes_, taskTip_;
  Ref<ui::GridView> list_;
  Ref<Label> score_;
  Ref<ui::ProgressBar> bar_;
};
