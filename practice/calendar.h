// Days and weeks in the server's time zone. Times are seconds since 1970.
#pragma once
#include <chrono>

#include "gamecore/util/clock.h"

namespace practice {

inline constexpr int kMinute = 60, kHour = 60 * kMinute, kDay = 24 * kHour;

/// Days since 1970.
constexpr int dayNumber(double time) { return static_cast<int>((time + serverZone) / kDay); }
/// Weeks begin on Monday; day 0 was a Thursday.
constexpr int weekOfDay(int day) { return (day + 3) / 7; }
/// 1 Monday to 7 Sunday.
constexpr int weekday(double time) { return (dayNumber(time) + 3) % 7 + 1; }
inline constexpr int kSunday = 7;
/// When the day of `time` began.
constexpr std::int32_t midnight(double time) {
  return static_cast<std::int32_t>(std::int64_t{dayNumber(time)} * kDay - serverZone);
}

constexpr double timeOf(int year, unsigned month, unsigned day, int hour = 0, int minute = 0) {
  const std::chrono::sys_days date =
      std::chrono::year(year) / std::chrono::month(month) / std::chrono::day(day);
  return static_cast<double>(date.time_since_epoch().count()) * kDay - serverZone + hour * kHour +
         minute * kMinute;
}

}  // namespace practice
