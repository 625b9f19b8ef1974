// The calendar of the game's servers, by which days begin and events open wherever the player is. "Now" is
// the server's time; times are seconds since 1970.
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace DateUtil {

struct Date {
  int year = 1970, month = 1, day = 1;
  int hour = 0, min = 0, sec = 0;
  int wday = 0, yday = 0;  // since Sunday, since 1 January; set by getDate
};

Date getDate(std::optional<std::int64_t> time = {});
/// Fields out of their range carry over: day 32 is in the next month.
std::int64_t getSecondsByDate(const Date& date);
/// Today at "12:30" or "12:30:05".
std::int64_t getSecondsByHour(std::string_view clock);

constexpr bool isLeapYear(int year) { return (year % 4 == 0 && year % 100 != 0) || year % 400 == 0; }
/// Days of the month, or of the year.
int getDays(int year, std::optional<int> month = {});

struct Month {
  int month, year;
};
constexpr Month getPreMonth(int month, int year = 0) {
  return month == 1 ? Month{12, year - 1} : Month{month - 1, year};
}
constexpr Month getNextMonth(int month, int year = 0) {
  return month == 12 ? Month{1, year + 1} : Month{month + 1, year};
}

/// "20240305": under it the device remembers what holds for one day. Before the login the device's clock
/// counts.
std::string today();

std::string getTimeRange(std::int64_t from, std::int64_t to);  // 2024年1月5日-2024年2月3日

}  // namespace DateUtil
