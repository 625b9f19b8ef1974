/*
 * Decides which articles can be read and whether one of them still has a reward to fetch. setInfo
 * brings the whole list of fetched rewards and updateInfo adds one; both emit their signal and
 * then run checkNotice, which tells the main screen only when the answer has flipped. Until
 * setInfo has run, the list is unknown and the other two do nothing.
 */
#include "gamecore/modules/services/systemGlobal/gonglue_model.h"

#include <fmt/format.h>

#include <algorithm>
#include <tuple>

#include "gamecore/common/calendar.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/stores/my_role.h"

const std::vector<const GonglueRow*>& GonglueModel::getConfig() {
  static const std::vector<const GonglueRow*> sorted = [] {
    std::vector<const GonglueRow*> rows;
    for (const GonglueRow& row : gameconfig::gonglue) rows.push_back(&row);
    // The day counts first, then grade and level; xuhao settles ties.
    std::ranges::sort(
        rows, {}, [](auto* row) { return std::tuple(row->open_day, row->grade, row->level, row->xuhao); });
    return rows;
  }();
  return sorted;
}

bool GonglueModel::canRead(const GonglueRow& row) {
  return row.grade <= myRole.grade && row.level <= myRole.level &&
         row.open_day <= GameUtil::getFewDaysAfterOpenServer();
}

std::string GonglueModel::getConditionDesc(const GonglueRow& row) {
  // The day is named first; grade and level are named only once it has been reached.
  if (GameUtil::getFewDaysAfterOpenServer() < row.open_day) return fmt::format("开服{}天可阅", row.open_day);
  return fmt::format("{}转{}级可阅", row.grade, row.level);
}

void GonglueModel::setInfo(std::span<const int> fetched) {
  // Replaces the former list as a whole, so ids missing from the new one count as unfetched again.
  fetchList_.emplace(fetched.begin(), fetched.end());
  gonglue_info.emit();
  checkNotice();
}

void GonglueModel::updateInfo(int id) {
  if (!fetchList_) return;
  fetchList_->insert(id);
  gonglue_fetch.emit(id);
  checkNotice();
}

void GonglueModel::checkNotice() {
  if (!fetchList_) return;
  const bool now =
      std::ranges::any_of(getConfig(), [this](auto* row) { return hasReward(*row) && canRead(*row); });
  if (std::exchange(hasNotice_, now) != now) Dispatcher::dispatchEvent(EventType::GONGLUE_MAINUI_NOTICE, now);
}
