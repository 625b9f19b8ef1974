/*
 * Converts between seconds and calendar fields in the servers' time zone. getDate adds serverZone
 * before gmtime_r and getSecondsByDate subtracts it after timegm, so the device's own time zone
 * has no part in either. The rest builds on this pair: getSecondsByHour takes today's fields,
 * replaces the clock and converts back.
 */
#include "gamecore/manager/date_util.h"

#include <fmt/format.h>

#include <charconv>
#include <ctime>

#include "gamecore/manager/game_global.h"
#include "gamecore/util/clock.h"
#include "gamecore/util/strings.h"

namespace DateUtil {

Date getDate(std::optional<std::int64_t> time) {
  const std::time_t there = time.value_or(GameGlobal.serverTime) + serverZone;
  std::tm date{};
  gmtime_r(&there, &date);
  return {date.tm_year + 1900, date.tm_mon + 1, date.tm_mday, date.tm_hour,
          date.tm_min,         date.tm_sec,     date.tm_wday, date.tm_yday};
}

std::int64_t getSecondsByDate(const Date& date) {
  std::tm there{};
  there.tm_year = date.year - 1900, there.tm_mon = date.month - 1, there.tm_mday = date.day;
  there.tm_hour = date.hour, there.tm_min = date.min, there.tm_sec = date.sec;
  return timegm(&there) - serverZone;
}

std::int64_t getSecondsByHour(std::string_view clock) {
  Date date = getDate();
  int* const fields[] = {&date.hour, &date.min, &date.sec};
  // Cleared first, or "12:30" would keep the seconds of the present moment.
  for (int* field : fields) *field = 0;
  const auto pieces = split(clock, ":");
  // Pieces beyond the third are ignored, and one that doesn't start with a number leaves its field
  // at 0.
  for (std::size_t i = 0; i < std::min(pieces.size(), std::size(fields)); ++i)
    std::from_chars(pieces[i].data(), pieces[i].data() + pieces[i].size(), *fields[i]);
  return getSecondsByDate(date);
}

int getDays(int year, std::optional<int> month) {
  constexpr int days[] = {31, 28, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31};
  const int leap = isLeapYear(year) ? 1 : 0;
  // The month indexes the table and must be 1 to 12. February 2024 gives 28 + 1 = 29.
  return month ? days[*month - 1] + (*month == 2 ? leap : 0) : 365 + leap;
}

std::string today() {
  const Date now = getDate(GameGlobal.serverTime ? GameGlobal.serverTime : std::time(nullptr));
  return fmt::format("{:04}{:02}{:02}", now.year, now.month, now.day);
}

std::string getTimeRange(std::int64_t from, std::int64_t to) {
  const auto day = [](std::int64_t time) {
    const Date date = getDate(time);
    return fmt::format("{}年{}月{}日", date.year, date.month, date.day);
  };
  return day(from) + "-" + day(to);
}

}  // namespace DateUtil
