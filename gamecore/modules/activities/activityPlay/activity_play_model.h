// The daily goals: tasks that are worth points of activeness, and five boxes that those points open.
#pragma once
#include <vector>

#include "gamecore/common/rewards.h"
#include "gamecore/config/tables/active_task_info.h"
#include "gamecore/config/tables/active_task_rewards.h"
#include "gamecore/config/tables/activity.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/completion.h"

class ActivityPlayModel : public BaseModel<ActivityPlayModel> {
 public:
  /// In the order in which the pages list them.
  enum class Group { toDo, belowLevel, over, notBegun, finished };
  struct Task {
    const ActiveTaskInfoRow* row;
    int progress;
    Group group;
  };
  enum BoxStatus { NOT_FINISH = 1, CAN_FETCH, HAVE_FETCH };
  struct Box {
    const ActiveTaskRewardsRow* row;
    BoxStatus status = NOT_FINISH;
    std::vector<gameconfig::Reward> rewards() const;
  };

  void initModel();
  void updateActivenessData(const m_completion_info_toc& state);
  Signal<> update_activeness_data, update_box_status;

  const std::vector<Task>& getAllTaskList() const { return tasks_; }
  const std::vector<Box>& getBoxInfoList() const { return boxes_; }  // the cheapest first
  int getActivenessScore() const { return score_; }
  /// Of the bar, of which each box has an equal stretch.
  float getPercent() const;
  int isNotice() const;

  static bool isTimed(const ActiveTaskInfoRow& task);
  static bool lacksGrade(const ActiveTaskInfoRow& task);
  static bool lacksLevel(const ActiveTaskInfoRow& task);
  /// Of a timed task's runs the next one that is not over, else the first. Null when the tables lack it.
  static const ActivityRow* activityOf(const ActiveTaskInfoRow& task);
  /// notBegun, toDo or over.
  static Group groupByHours(const ActivityRow& activity);
  static std::vector<gameconfig::Reward> getGiftById(int giftId) { return GameUtil::getGiftItem(giftId); }

 private:
  void checkHasNotice() const;

  std::vector<Task> tasks_;
  std::vector<Box> boxes_;
  int score_ = 0;
};
