/*
 * Answers from the notice table which system is still locked and which has just opened.
 * getDataByAll() and getDataByID() tell what is missing; the three getAlertData methods pass rows
 * through dueAlert() and differ in which due row wins. setDismissed() stores an id on the device,
 * and checkSystemDay() later compares rows with it, so dismissed alerts stay away.
 */
#include "gamecore/modules/services/systemOpen/system_open_model.h"

#include <fmt/format.h>

#include <algorithm>
#include <ranges>

#include "engine/store.h"
#include "gamecore/common/calendar.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/stores/my_role.h"

namespace {

// The key begins with myId, so different ids on one device keep separate marks.
std::string dismissedKey() { return fmt::format("{}SystemOpenDayAlertID", DataGlobal.myId); }
bool isMergedServer() { return GameGlobal.isMerge.value_or(false); }
// Zero or less once the day has come: open_days of 5 on day 3 leaves 2.
int daysUntil(const LevelNotice3Row& row) { return row.open_days - GameUtil::getFewDaysAfterOpenServer(); }

// is_open wins over effetm; a row with neither never raises an alert.
std::optional<SystemOpenAlert::Kind> checkOpenType(const LevelNotice3Row& row) {
  if (row.is_open == 1) return SystemOpenAlert::AlertView;
  if (row.effetm != "0") return SystemOpenAlert::AlertEffect;
  return std::nullopt;
}

/// Its day has come, and the player has not dismissed it or a later one.
bool checkSystemDay(const LevelNotice3Row& row) {
  // With 7 stored, rows up to id 7 stay silent and 8 passes. A merged server skips the day
  // condition but not this comparison.
  return wholeNumber(engine::deviceStore().text(dismissedKey()), -1) < row.id &&
         (isMergedServer() || daysUntil(row) <= 0);
}

/// The row's notice, if it has one and the system is open to a role of this level and grade.
std::optional<SystemOpenAlert> dueAlert(const LevelNotice3Row& row, int level, int grade) {
  const auto kind = checkOpenType(row);
  if (!kind || row.open_level > level || row.open_grade > grade || !checkSystemDay(row)) return std::nullopt;
  return SystemOpenAlert{&row, *kind};
}

}  // namespace

const SystemOpenModel& SystemOpenModel::getInstance() {
  static const SystemOpenModel model(
      std::vector(gameconfig::levelNotice3.begin(), gameconfig::levelNotice3.end()));
  return model;
}

SystemOpenModel::SystemOpenModel(std::span<const LevelNotice3Row> rows) : rows_(rows.begin(), rows.end()) {
  // The methods below rely on this order wherever the first match wins.
  std::ranges::sort(rows_, {}, &LevelNotice3Row::id);
}

std::optional<LockedSystem> SystemOpenModel::getDataByAll() const {
  for (const LevelNotice3Row& row : rows_) {
    if (row.show_level > myRole.level) continue;
    // The first unmet condition is reported, in the order level, day, grade. At level 30 an
    // open_level of 35 gives 5 levels, even if days are missing too.
    if (myRole.level < row.open_level)
      return LockedSystem{&row, LockedSystem::LEVEL, row.open_level - myRole.level};
    if (daysUntil(row) > 0 && !isMergedServer()) return LockedSystem{&row, LockedSystem::DAY, daysUntil(row)};
    if (myRole.grade < row.open_grade) return LockedSystem{&row, LockedSystem::GRADE, 0};
  }
  return std::nullopt;
}

std::optional<LockedSystem> SystemOpenModel::getDataByID(int id) const {
  const auto row = std::ranges::find(rows_, id, &LevelNotice3Row::id);
  if (row == rows_.end()) return std::nullopt;
  // Any open_days above 1 makes this a matter of days. The missing count can be 0 or negative
  // here, because the row may have opened already.
  if (row->open_days > 1) return LockedSystem{&*row, LockedSystem::DAY, daysUntil(*row)};
  return LockedSystem{&*row, LockedSystem::LEVEL, row->open_level - myRole.level};
}

std::optional<SystemOpenAlert> SystemOpenModel::getAlertDataByRoleLevel(int level, int oldLevel) const {
  // Going from the highest id down makes a jump announce the later row: from level 10 to 20, with
  // rows opening at 12 and 18, the one with the higher id wins. Rows open before the jump fail the
  // test against oldLevel.
  for (const LevelNotice3Row& row : rows_ | std::views::reverse)
    if (const auto alert = dueAlert(row, level, myRole.grade); alert && oldLevel < row.open_level)
      return alert;
  return std::nullopt;
}

std::optional<SystemOpenAlert> SystemOpenModel::getAlertDataBySystemDay() const {
  // The largest open_days wins; on a tie the lower id stays, since a later row has to exceed it.
  std::optional<SystemOpenAlert> latest;
  // Days lock nothing on a merged server, so a new day cannot open anything there.
  if (isMergedServer()) return latest;
  for (const LevelNotice3Row& row : rows_)
    if (const auto alert = dueAlert(row, myRole.level, myRole.grade))
      if (!latest || row.open_days > latest->row->open_days) latest = alert;
  return latest;
}

std::optional<SystemOpenAlert> SystemOpenModel::getAlertDataByRoleGrade(int grade) const {
  // A due row that asks for a lower grade is passed over, so a new grade does not repeat earlier
  // alerts.
  for (const LevelNotice3Row& row : rows_)
    if (const auto alert = dueAlert(row, myRole.level, grade); alert && row.open_grade == grade) return alert;
  return std::nullopt;
}

// One number is enough: it silences this row and those with lower ids.
void SystemOpenModel::setDismissed(int id) {
  engine::deviceStore().setText(dismissedKey(), std::to_string(id));
}

std::string SystemOpenModel::iconOf(const LevelNotice3Row& row) {
  const auto names = StringUtil::splitString(row.icon, "|");
  // With two names, category 3 takes the second and 0 the first. At least one name is required, as
  // the upper bound must not fall below 1.
  const int category = std::clamp(DataGlobal.myCategory, 1, static_cast<int>(names.size()));
  return fmt::format("#mainui/{}.png", names[category - 1]);
}
