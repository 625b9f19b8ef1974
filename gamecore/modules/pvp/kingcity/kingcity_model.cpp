/*
 * Works out what the siege's hub page shows from the family record the server sent and the
 * activity's config row: who holds the city, when the next siege starts, and how far off the first
 * one is.
 */
#include "gamecore/modules/pvp/kingcity/kingcity_model.h"

#include "gamecore/common/calendar.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/activity.h"
#include "gamecore/manager/date_util.h"

std::vector<p_role_style> KingcityModel::getMemberList() const {
  std::vector<p_role_style> members;
  if (family.king_family_id <= 0) return members;
  // The king comes as a list, of which the first entry counts. Callers rely on his place at the
  // front.
  if (!family.king_role.empty()) members.push_back(family.king_role.front());
  for (const auto* list : {&family.members1, &family.members2})
    members.insert(members.end(), list->begin(), list->end());
  return members;
}

std::string KingcityModel::getOpenDate() const {
  const DateUtil::Date date = DateUtil::getDate(family.start_time);
  const ActivityRow* row = gameconfig::activity[activityId];
  return fmt::format("{:02}月{:02}日  {}", date.month, date.day, row ? row->startTime : "");
}

int KingcityModel::daysToFirstSiege() {
  const ActivityRow* row = gameconfig::activity[activityId];
  // A missing row gives -1, which callers read like a first siege already past.
  if (!row) return -1;
  const auto afterMerge = gameconfig::numbers(row->mergeDays);
  const bool merged = GameGlobal.isMerge.value_or(false) && !afterMerge.empty();
  // On a merged server the first of mergeDays replaces serverOpenDays. With 7 in force and 3 days
  // gone by, 4 remain.
  return (merged ? static_cast<int>(afterMerge.front()) : row->serverOpenDays) -
         GameUtil::getFewDaysAfterOpenServer();
}
