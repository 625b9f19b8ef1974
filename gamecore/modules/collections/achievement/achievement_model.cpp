/*
 * Keeps what the server has told about achievements and the medal, and derives from it what the
 * windows show. Records are stored by row id, and the group of the last accepted record becomes
 * the current one. Lists and counts are computed from that group's table rows on each call, so
 * achievements never reported still appear. The medal notice combines the completed group with the
 * medal's place on its ladder.
 */
#include "gamecore/modules/collections/achievement/achievement_model.h"

#include <algorithm>

#include "gamecore/common/main_notice.h"
#include "gamecore/common/system_open.h"
#include "gamecore/config/cells.h"
#include "gamecore/log/log.h"
#include "gamecore/modules/collections/shenqi/shenqi_events.h"

int Achievement::target() const {
  // The first number of the condition is the goal: {30, 2} gives 30. A condition without numbers
  // counts as done once, so the goal is 1.
  const std::vector<std::int64_t> numbers = gameconfig::numbers(row->condition);
  return numbers.empty() ? 1 : static_cast<int>(numbers.front());
}

void AchievementModel::updateAchievementInfo(std::span<const p_achievement> records, bool full) {
  if (full) listed_.clear();
  for (const p_achievement& record : records) {
    const auto rows = gameconfig::achievementConfig[record.classify_id];
    const auto row = std::ranges::find(rows, record.achieve_id, &AchievementRow::eventID);
    // Statuses run from 0 to 2, so a 3 is logged and skipped. A skipped record does not change the
    // current group either.
    if (row == rows.end() || record.reward_status > Achievement::completed) {
      Log::warn("achievement", "unknown achievement {}/{} or status {}", record.classify_id,
                record.achieve_id, record.reward_status);
      continue;
    }
    classify_ = record.classify_id;
    // Entries stay here across full replies; only listed_ is emptied.
    told_[(*row)->id] = {*row, static_cast<Achievement::Status>(record.reward_status), record.cur_progress};
    if (full) listed_.insert(record.achieve_id);
  }
}

std::vector<Achievement> AchievementModel::getAchievements() const {
  std::vector<Achievement> list;
  for (const AchievementRow* row : gameconfig::achievementConfig[classify_]) {
    const auto told = told_.find(row->id);
    Achievement& entry = list.emplace_back(told == told_.end() ? Achievement{row} : told->second);
    // Once met or completed, the goal itself is shown, whatever progress was reported.
    if (entry.reward_status != Achievement::running)
      entry.cur_progress = entry.target();
    else if (!listed_.contains(row->eventID))
      entry.cur_progress = 0;
  }
  // False sorts before true, so met comes first; the rest go by status, running (0) before
  // completed (2), and equal ones by event id.
  std::ranges::sort(list, {}, [](const Achievement& entry) {
    return std::tuple(entry.reward_status != Achievement::met, entry.reward_status, entry.row->eventID);
  });
  return list;
}

int AchievementModel::countCompleted() const {
  return static_cast<int>(
      std::ranges::count(getAchievements(), Achievement::completed, &Achievement::reward_status));
}

bool AchievementModel::isClassifyComplete() const {
  // Met is not enough: with 5 rows, 4 completed and 1 met, the group is still open. A group
  // without rows counts as complete.
  return countCompleted() == std::ssize(gameconfig::achievementConfig[classify_]);
}

void AchievementModel::setMedal(LevelStar step) {
  if (step.level != 0 && !gameconfig::achieve_medal[step.level][step.star])
    return Log::warn("achievement", "the medal has no level {} star {}", step.level, step.star);
  // Level 0 means no medal, so a star sent with it is dropped.
  medal_ = step.level == 0 ? LevelStar{} : step;
}

const AchieveMedalRow* AchievementModel::getNextAchieveMedalVO() const {
  const auto [level, star] = nextStep(gameconfig::achieve_medal, medal_);
  return gameconfig::achieve_medal[level][star];
}

bool AchievementModel::isNotice() const {
  return GameUtil::isOpenSystem(ArtifactSystem::achievement, "成就", true) && canRaiseMedal();
}

void AchievementModel::updateTipNum() const {
  constexpr int hint = 9;
  if (!GameUtil::isOpenSystem(ArtifactSystem::achievement, "成就", true)) return;
  // Sent with false as well as true, so a hint that no longer holds can be taken back.
  Dispatcher::dispatchEvent(EventType::ADD_REMOVE_NOTIFY_DATA, {hint, canRaiseMedal()});
  Dispatcher::dispatchEvent(EventType::UPDATE_MAINUI_RED_POINT, "zhanli");
}
