#include "gamecore/manager/date_util.h"

#include <fmt/format.h>

#include <charconv>
#include <ctime>

#include "gamecore/manager/game_global.h"
#include "gamecore/util/strings.h"

namespace DateUtil {

Date getDate(std::optional<std::int64_t> time) {
  const std::time_t seconds = time.value_or(GameGlobal.serverTime);
  std::tm local{};
  localtime_r(&seconds, &local);
  return {local.tm_year + 1900, local.tm_mon + 1, local.tm_mday, local.tm_hour,
          local.tm_min,         local.tm_sec,     local.tm_wday, local.tm_yday};
}

std::int64_t getSecondsByDate(const Date& date) {
  std::tm local{};
  local.tm_year = date.year - 1900, local.tm_mon = date.month - 1, local.tm_mday = date.day;
  local.tm_hour = date.hour, local.tm_min = date.min, local.tm_sec = date.sec;
  local.tm_isdst = -1;
  return std::mktime(&local);
}

std::int64_t getSecondsByHour(std::string_view clock) {
  Date date = getDate();
  int* const fields[] = {&date.hour, &date.min, &date.sec};
  for (int* field : fields) *field = 0;
  const auto pieces = split(clock, ":");
  for (std::size_t i = 0; i < std::min(pieces.size(), std::size(fields)); ++i)
    std::from_chars(pieces[i].data(), pieces[i].data() + pieces[i].size(), *fields[i]);
  return getSecondsByDate(date);
}

int getDays(int year, std::optional<int> month) {
  constexpr int days[] = {31, 28, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31};
  const int leap = isLeapYear(year) ? 1 : 0;
  return month ? days[*month - 1] + (*month == 2 ? leap : 0) : 365 + leap;
}

std::string getTimeRange(std::int64_t from, std::int64_t to) {
  const auto day = [](std::int64_t time) {
    const Date date = getDate(time);
    return fmt::format("{}年{}月{}日", date.year, date.month, date.day);
  };
  return day(from) + "-" + day(to);
}

}  // namespace DateUtil
