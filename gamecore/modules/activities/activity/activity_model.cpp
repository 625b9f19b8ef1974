/*
 * Keeps the activities of the hall with their status, and in shown_ the one that the main screen's
 * icon stands for. The full list replaces everything; notices then change single entries and are
 * ignored for ids not in the list. Each change ends in announceChange, after list and shown_ are
 * both set, so that whoever redraws reads the new state. The lookups by NPC go to the config table
 * instead, and use the list only to see what is open.
 */
#include "gamecore/modules/activities/activity/activity_model.h"

#include "gamecore/common/formats.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/config/cells.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/scene/scene_events.h"

namespace {

constexpr int kHallKind = 1, kCastellanWorship = 29;

// Derives the sort from the status; an unknown status counts as not open. The sort for an
// announced activity never comes from here, only from a prenotice.
ActivityModel::Entry entryOf(const ActivityRow& row, int status) {
  using enum ActivityModel::Status;
  using enum ActivityModel::Sort;
  switch (status) {
    case state_unstart:
      return {&row, state_unstart, sort_unstart};
    case state_start:
      return {&row, state_start, sort_start};
    case state_over:
      return {&row, state_over, sort_end};
    default:
      return {&row, state_unOpen, sort_unOpen};
  }
}

}  // namespace

void ActivityModel::saveActivityList(const std::vector<p_activity_info>& actlist) {
  shown_ = {};
  activity_list_.clear();
  for (const p_activity_info& info : actlist) {
    const ActivityRow* row = gameconfig::activity[info.id];
    if (!row || row->actType != kHallKind) continue;
    activity_list_[info.id] = entryOf(*row, info.status);
    // When several run, the last one in the reply is shown.
    if (info.status == state_start) shown_ = {info.id};
  }
  announceChange();
}

void ActivityModel::updateActivityListByPrenotice(const m_activity_prenotice_toc& notice) {
  // Without this check the [] below would create an entry whose row is null.
  if (!activity_list_.contains(notice.id)) return;
  // Only the place in the list changes. The status stays, so the notice alone doesn't make
  // getOpenById true.
  activity_list_[notice.id].sort = sort_prenotice;
  shown_ = {notice.id, notice.start_time};
  announceChange();
}

void ActivityModel::updateActivityListByStart(int id) {
  if (!activity_list_.contains(id)) return;
  // Rebuilding the entry also replaces the sort that a prenotice left behind.
  activity_list_[id] = entryOf(*activity_list_[id].row, state_start);
  shown_ = {id};
  announceChange();
  Dispatcher::dispatchEvent(EventType::QIPAO_TIPS_ACTIVITY, std::nullopt);
}

void ActivityModel::updateActivityListByStop(int id) {
  if (!activity_list_.contains(id)) return;
  activity_list_[id] = entryOf(*activity_list_[id].row, state_over);
  // The entry is already over at this point, so this finds another running activity or 0, never
  // the one that just stopped.
  shown_ = {getNowDoingId()};
  if (id == kCastellanWorship)
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_CASTELLANEXP_VIEW, {.tag = OpenClose::close});
  announceChange();
  Dispatcher::dispatchEvent(EventType::QIPAO_TIPS_ACTIVITY, std::nullopt);
}

void ActivityModel::announceChange() {
  Dispatcher::dispatchEvent(EventType::REQUEST_MODIFY_MAINUI_ICON, {.floor = 2, .key = "activity"});
  changed.emit();
}

std::string ActivityModel::getNowShowIcon() const {
  const Entry* entry = getActivityInfoById(shown_.showId);
  // With nothing to show, the icon is the hall's own, "#mainui/huodongdating.png".
  return fmt::format("#mainui/{}.png", entry ? entry->row->icon : "huodongdating");
}

// The pointer leads into the list, which saveActivityList clears; don't keep it across messages.
const ActivityModel::Entry* ActivityModel::getActivityInfoById(int id) const {
  const auto found = activity_list_.find(id);
  return found == activity_list_.end() ? nullptr : &found->second;
}

int ActivityModel::getNowDoingId() const {
  for (const auto& [id, entry] : activity_list_)
    if (entry.status == state_start) return id;
  return 0;
}

bool ActivityModel::getOpenById(int id) const {
  const Entry* entry = getActivityInfoById(id);
  return entry && entry->status == state_start;
}

std::vector<ActivityModel::Entry> ActivityModel::getActivityListByStatus() const {
  std::vector<Entry> list;
  for (const auto& [id, entry] : activity_list_) list.push_back(entry);
  std::ranges::stable_sort(list, {}, [](const Entry& entry) {
    // Grouped by sort, then by start time as a number of minutes; equal ones keep the order of the
    // list.
    return std::pair(entry.sort, turnTimeToNum(entry.row->startTime));
  });
  return list;
}

void ActivityModel::setLastJoinTime(int id) { lastJoinTimeList_[id] = GameGlobal.serverTime; }

std::int64_t ActivityModel::getLastJoinTime(int id) const {
  // 0 means that no join has been noted for this activity.
  return lastJoinTimeList_.contains(id) ? lastJoinTimeList_.at(id) : 0;
}

const ActivityRow* ActivityModel::getActivityInfoByNpcId(int npcId) const {
  for (const ActivityRow* row : getActivityListByNpcId(npcId))
    if (getOpenById(row->id)) return row;
  return nextActivityOfNpc(npcId);
}

// Takes the first row by id whose end is still ahead, or the latest end if all are past; null if
// the NPC has no rows. With ends at 12:00, 18:00 and 21:00, 13:00 gives the second and 22:00 the
// third. Times are compared as text, so both sides need the same format with leading zeros.
const ActivityRow* ActivityModel::nextActivityOfNpc(int npcId) {
  const std::string now = GameUtil::getFormatDate2(GameGlobal.serverTime);
  const ActivityRow* chosen = nullptr;
  for (const ActivityRow* row : getActivityListByNpcId(npcId)) {
    if (chosen && chosen->endTime > now) break;
    if (!chosen || row->endTime > chosen->endTime) chosen = row;
  }
  return chosen;
}

gameconfig::RowList<ActivityRow> ActivityModel::getActivityListByNpcId(int npcId) {
  // Built once, at the first call. The order by id decides which row the two callers above meet
  // first.
  static const gameconfig::ListBy<&ActivityRow::npcId> byNpc{
      gameconfig::activity,
      {.where = [](const ActivityRow& row) { return row.npcId != 0; },
       .order = gameconfig::ascending<&ActivityRow::id>}};
  return byNpc[npcId];
}

// The result is null for an unknown id, so callers must check it.
const ActivityRow* ActivityModel::getActivityConfig(int id) {
  const ActivityRow* row = gameconfig::activityById[id];
  if (!row) Log::warn("activity", "没有该活动的配置{}", id);
  return row;
}

// Drops the seconds: a clock value of 34250 gives 570. Text that can't be read counts 0 and so
// sorts first within its group.
int ActivityModel::turnTimeToNum(std::string_view text) { return gameconfig::clock(text).value_or(0) / 60; }
