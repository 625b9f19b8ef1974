/*
 * Turns each completion state from the server into the sorted task list, the score and the status
 * of the boxes, then tells the icons and the page. Tasks are grouped by the server clock and the
 * player's level at that moment, so a group stays as it was until the next state arrives.
 * initModel has to run before the first state, since later updates only change the status of the
 * boxes it made.
 */
#include "gamecore/modules/activities/activityPlay/activity_play_model.h"

#include "gamecore/common/formats.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/manager/constants.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/activities/activityPlay/activity_play_events.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/modules/opening/openServerGift/open_server_gift_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/util/strings.h"

namespace {

using Group = ActivityPlayModel::Group;

// As a start or an end in the table, this means that side has no limit.
constexpr std::string_view kNoBound = "0:00:00";

// Compared with the table's hours as text, which gives the right order only for equal widths:
// "09:30:00" sorts before "10:00:00", but "9:30:00" after it.
std::string timeOfDay() { return GameUtil::getFormatDate2(GameGlobal.serverTime); }

/// None for a timed task without an activity.
std::optional<Group> groupOf(const ActiveTaskInfoRow& task, int progress) {
  using Model = ActivityPlayModel;
  // Tested first, so a task at 3 of 3 stays finished whatever the hour or the player's level.
  if (progress >= task.total_num) return Group::finished;
  if (!Model::isTimed(task))
    return Model::lacksLevel(task) || Model::lacksGrade(task) ? Group::belowLevel : Group::toDo;
  const ActivityRow* activity = Model::activityOf(task);
  return activity ? std::optional(Model::groupByHours(*activity)) : std::nullopt;
}

}  // namespace

std::vector<gameconfig::Reward> ActivityPlayModel::Box::rewards() const {
  std::vector<gameconfig::Reward> list;
  // The two columns count from 1 and run in parallel. A slot whose item reads as 0 is skipped.
  for (std::size_t i = 1; i <= row->reward.size(); ++i)
    if (const int item = wholeNumber(row->reward[i])) list.push_back({.item = item, .num = row->num[i]});
  return list;
}

// Appends to boxes_, so a second run would double them. getPercent and the page count on the order
// by cost.
void ActivityPlayModel::initModel() {
  for (const ActiveTaskRewardsRow& row : gameconfig::activeTaskRewards) boxes_.push_back({&row});
  std::ranges::sort(boxes_, {}, [](const Box& box) { return box.row->proceeds; });
}

void ActivityPlayModel::updateActivenessData(const m_completion_info_toc& state) {
  score_ = state.cmpl_score;
  tasks_.clear();
  for (const p_completion& done : state.completions)
    if (const ActiveTaskInfoRow* row = gameconfig::activeTaskInfo[done.id])
      if (const auto group = groupOf(*row, done.progress)) tasks_.push_back({row, done.progress, *group});
  // Tasks with equal group and sort keep the server's order.
  std::ranges::stable_sort(tasks_, {},
                           [](const Task& task) { return std::pair(task.group, task.row->sort); });

  for (Box& box : boxes_) {
    const bool fetched = std::ranges::count(state.fetch_history, box.row->reward_id) > 0;
    // A fetched box stays fetched whatever the score. Otherwise reaching the cost is enough: a box
    // of 60 opens at a score of 60.
    box.status = fetched ? HAVE_FETCH : box.row->proceeds <= score_ ? CAN_FETCH : NOT_FINISH;
  }
  // Needs the statuses set above. The signals come last, so listeners read a complete state.
  checkHasNotice();
  Dispatcher::dispatchEvent(EventType::REQUEST_MODIFY_MAINUI_ICON, {.floor = 1});
  update_activeness_data.emit();
  update_box_status.emit();
}

void ActivityPlayModel::checkHasNotice() const {
  MainUIModel::getInstance().setLightonClicked("activity", !isNotice());
  Dispatcher::dispatchEvent(EventType::UPDATE_ACTIVITY_PLAY_RED_TIP, isNotice() > 0);
  OpenServerGiftModel::getInstance().setRewardNumByType(GameConstants::onlineRewardType::meirimubiao,
                                                        isNotice());
}

float ActivityPlayModel::getPercent() const {
  float stretches = 0;
  for (const Box& box : boxes_) {
    const auto from = static_cast<float>(box.row->minProceeds), to = static_cast<float>(box.row->proceeds);
    // For boxes from 0 to 20 and from 20 to 60, a score of 40 fills 1 and 0.5 stretches, which
    // makes 75 percent. A box without a width adds nothing, which also avoids dividing by zero.
    if (to > from) stretches += std::clamp((static_cast<float>(score_) - from) / (to - from), 0.0f, 1.0f);
  }
  return boxes_.empty() ? 0 : 100 * stretches / static_cast<float>(boxes_.size());
}

// At most 1, however many boxes wait.
int ActivityPlayModel::isNotice() const {
  return std::ranges::count(boxes_, CAN_FETCH, &Box::status) > 0 ? 1 : 0;
}

bool ActivityPlayModel::isTimed(const ActiveTaskInfoRow& task) { return task.event_type == 70; }
bool ActivityPlayModel::lacksGrade(const ActiveTaskInfoRow& task) { return myRole.grade < task.state; }
bool ActivityPlayModel::lacksLevel(const ActiveTaskInfoRow& task) { return myRole.level < task.min_lv; }

// With runs that end at 12:00:00 and 20:00:00, 15:00:00 gives the second and 21:00:00 the first
// again. A run without an end is passed over in the loop and returned only if it is the last
// listed.
const ActivityRow* ActivityPlayModel::activityOf(const ActiveTaskInfoRow& task) {
  const auto rowOf = [](std::int64_t id) { return gameconfig::activity[static_cast<int>(id)]; };
  const auto ids = gameconfig::numbers(task.huodong);
  const std::string now = timeOfDay();
  for (const std::int64_t id : ids)
    if (const ActivityRow* row = rowOf(id); row && row->endTime > now && row->endTime != kNoBound) return row;
  const ActivityRow* last = ids.empty() ? nullptr : rowOf(ids.back());
  return !last || last->endTime == kNoBound ? last : rowOf(ids.front());
}

Group ActivityPlayModel::groupByHours(const ActivityRow& activity) {
  const std::string now = timeOfDay();
  if (activity.startTime != kNoBound && now < activity.startTime) return Group::notBegun;
  return activity.endTime != kNoBound && now > activity.endTime ? Group::over : Group::toDo;
}
