/*
 * Turns the server's clock and opening times into day numbers, day ends and weekdays. Spans of
 * days run from midnight to midnight through startOfDay(), so the hour of an opening does not
 * matter.
 */
#include "gamecore/common/calendar.h"

#include <algorithm>

#include "gamecore/config/cells.h"
#include "gamecore/manager/game_global.h"

namespace GameUtil {
namespace {

constexpr std::int64_t day = 86400;

std::int64_t startOfDay(std::int64_t time) {
  const DateUtil::Date date = DateUtil::getDate(time);
  return getSecondsByDate({.year = date.year, .month = date.month, .day = date.day});
}

}  // namespace

int getFewDaysAfterOpenServer() {
  // Opened at 23:00, the server is on day 2 at 01:00 that night. An opening still ahead counts as
  // day 1.
  const std::int64_t since = startOfDay(GameGlobal.serverTime) - startOfDay(GameGlobal.openedTime2);
  return std::max(1, static_cast<int>(since / day) + 1);
}

std::int64_t getEndTimeByDays(int days) { return startOfDay(GameGlobal.openedTime) + days * day; }
std::int64_t getEndTimeByDays2(int days) { return startOfDay(GameGlobal.openedTime2) + days * day; }

std::int64_t daysConvertToEndSec(int days) {
  // 0 and negative numbers count as 1, the coming midnight.
  return startOfDay(GameGlobal.serverTime) + std::max(days, 1) * day;
}

int getDayOfTheWeek() {
  const int sinceSunday = DateUtil::getDate().wday;
  return sinceSunday == 0 ? 7 : sinceSunday;
}

bool compareTime(std::string_view clock, std::string_view end) {
  // An end that cannot be read also becomes the end of the day.
  const int last = gameconfig::clock(end).value_or(0);
  return gameconfig::clock(clock).value_or(0) >= (last == 0 ? day : last);
}

}  // namespace GameUtil
