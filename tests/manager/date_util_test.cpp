/*
 * Checks the calendar functions at the years and months where their rules change, and the way from
 * a date to seconds and back. One test swaps GameGlobal.serverTime for a moment of its own and
 * puts it back.
 */
#include "gamecore/manager/date_util.h"

#include <gtest/gtest.h>

#include "gamecore/manager/game_global.h"

using namespace DateUtil;

TEST(DateUtil, KnowsTheCalendar) {
  for (const int year : {2000, 2024}) EXPECT_TRUE(isLeapYear(year)) << year;
  for (const int year : {1900, 2023}) EXPECT_FALSE(isLeapYear(year)) << year;
  EXPECT_EQ(getDays(2024, 2), 29);
  EXPECT_EQ(getDays(2023, 2), 28);
  EXPECT_EQ(getDays(2023, 12), 31);
  EXPECT_EQ(getDays(2024), 366);
  EXPECT_EQ(getPreMonth(1, 2024).month, 12);
  EXPECT_EQ(getPreMonth(1, 2024).year, 2023);
  EXPECT_EQ(getPreMonth(5).month, 4);
  EXPECT_EQ(getNextMonth(12, 2024).month, 1);
  EXPECT_EQ(getNextMonth(12, 2024).year, 2025);
}

TEST(DateUtil, DatesAndSecondsFollowTheServersTime) {
  const std::int64_t march = getSecondsByDate({.year = 2024, .month = 3, .day = 5});
  // 3723 seconds are 1 hour, 2 minutes and 3 seconds.
  const Date back = getDate(march + 3723);
  EXPECT_EQ(std::tie(back.year, back.month, back.day, back.hour, back.min, back.sec),
            std::make_tuple(2024, 3, 5, 1, 2, 3));
  EXPECT_EQ(back.wday, 2);
  // February 2024 has 29 days, so its day 34 runs over to March 5.
  EXPECT_EQ(getSecondsByDate({.year = 2024, .month = 2, .day = 34}), march);

  const auto before = std::exchange(GameGlobal.serverTime, march + 50000);
  // Hours count from the midnight before serverTime: 12.5 * 3600 = 45000.
  EXPECT_EQ(getSecondsByHour("12:30"), march + 45000);
  EXPECT_EQ(getSecondsByHour("24:00:01"), march + 86401);
  EXPECT_EQ(getDate().day, 5);
  GameGlobal.serverTime = before;
  EXPECT_EQ(getTimeRange(march, march + 30 * 86400), "2024年3月5日-2024年4月4日");
}
