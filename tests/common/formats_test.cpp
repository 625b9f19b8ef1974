/*
 * Pins down the texts for durations, dates, amounts and names, and the calendar arithmetic behind
 * them. Most cases are tables that pair a function or an input with its exact result, down to
 * padding and spaces. Functions that depend on the present read GameGlobal.serverTime, so the
 * tests set it first.
 */
#include "gamecore/common/formats.h"

#include <gtest/gtest.h>

#include "gamecore/common/calendar.h"
#include "gamecore/common/texts.h"
#include "gamecore/manager/game_global.h"

using namespace GameUtil;

namespace {

constexpr std::int64_t minute = 60, hour = 3600, day = 86400;

TEST(Formats, HowLong) {
  struct Case {
    std::string (*format)(std::int64_t);
    std::int64_t seconds;
    const char* text;
  };
  // This is 90061 seconds. It shows how the formats differ: getFormatTimes writes out the day,
  // while getFormatTimes4 folds it into the hours and gives 25.
  const std::int64_t oneOfEach = day + hour + minute + 1;
  // Some formats leave out what does not fit: getRankTimeFormat turns 3725, which is 1:02:05, into
  // 2 minutes 5 seconds, and getFormatTimes6 lets minutes run past 59. A negative duration counts
  // as zero.
  for (const Case& one : {Case{getFormatTimes, 59, "0天0时0分59秒"},
                          {getFormatTimes, oneOfEach, "1天01时01分01秒"},
                          {getFormatTimes, -5, "0天0时0分0秒"},
                          {getFormatTimes2, 100 * hour, "100:00:00"},
                          {getFormatTimes3, oneOfEach, "01天01时01分"},
                          {getFormatTimes4, 3725, "01时02分"},
                          {getFormatTimes4, 60, "0时01分"},
                          {getFormatTimes4, oneOfEach, "25时01分"},
                          {getFormatTimes5, oneOfEach, "01天01小时01分钟01秒"},
                          {getFormatTimes6, hour + 5, "60:05"},
                          {secondFormatTime, 3725, "01:02:05"},
                          {getFormatSec, 3725, "05"},
                          {getRankTimeFormat, 3725, "2分5秒"},
                          {getRankTimeFormat, hour, "0分0秒"},
                          {getBuffTimeFormat, 65, "00小时1分5秒"},
                          {getBuffTimeFormat, 26 * hour, "26小时00分00秒"},
                          {getBuffTimeFormat2, 65, "1分5秒"},
                          {getBuffTimeFormat2, hour, "1小时00分00秒"},
                          {getBuffTimeFormat3, hour, "1小时"},
                          {getBuffTimeFormat3, 0, ""}})
    EXPECT_EQ(one.format(one.seconds), one.text) << one.seconds;

  GameGlobal.serverTime = 100 * day;
  // Only the largest whole unit is named, rounded down: 119 seconds are 1 minute. A time ahead of
  // the server's, as with -9, counts as just now.
  for (const auto& [ago, text] : {std::pair{3 * day + hour, "3天前"},
                                  {2 * hour + 5, "2小时前"},
                                  {119, "1分钟前"},
                                  {59, "刚刚下线"},
                                  {-9, "刚刚下线"}})
    EXPECT_EQ(getOnlineTime(GameGlobal.serverTime - ago), text);
}

TEST(Formats, When) {
  const std::int64_t time = getSecondsByDate({2024, 3, 5, 9, 5, 3});
  struct Case {
    std::string (*format)(std::int64_t);
    const char* text;
  };
  for (const Case& one : {Case{getFormatDate, "2024年3月5日"},
                          {getFormatDate2, "09:05:03"},
                          {getFormatDate3, "2024-3-5   09:05:03"},
                          {getFormatDate4, "2024-3-5    09:05:03"},
                          {getFormatDate5, "3月5日"},
                          {secondFormatTime2, "2024:03:05:09:05:03"},
                          {secondFormatTime3, "05:03"}})
    EXPECT_EQ(one.format(time), one.text);
  EXPECT_EQ(secondFormatTime3(-1), secondFormatTime3(0));
}

TEST(Formats, HowMuch) {
  // Amounts are cut, not rounded: 123456789 is 1亿 and 2345万, and the remaining 6789 are dropped.
  // In 100005000 the rest is less than one 万, so only 1亿 is left.
  for (const auto& [amount, text] : {std::pair<std::int64_t, const char*>{9999, "9999"},
                                     {10000, "1万"},
                                     {123456, "12万"},
                                     {123456789, "1亿2345万"},
                                     {100005000, "1亿"}})
    EXPECT_EQ(expToOther(amount), text);
  for (const auto& [number, text] : {std::pair{1, "一"}, {10, "十"}, {15, "十五"}, {16, ""}, {0, ""}})
    EXPECT_EQ(numToChinese(number), text);
  EXPECT_EQ(getCountRow(0, 5), 0);
  // Eleven items in rows of five need a third row, so the division rounds up.
  EXPECT_EQ(getCountRow(11, 5), 3);
  for (const auto& [number, digits] : {std::pair{0, 1}, {9, 1}, {10, 2}, {99999, 5}})
    EXPECT_EQ(getMaxNum(number), digits);
}

/// The servers decide by their own calendar, wherever the player's device is.
TEST(Calendar, DaysSinceTheOpeningAreTheServers) {
  const auto at = [](int date, int hour, int minute, int second) {
    return getSecondsByDate({2024, 3, date, hour, minute, second});
  };
  GameGlobal.openedTime2 = at(5, 10, 0, 0);
  GameGlobal.openedTime = at(8, 10, 0, 0);
  for (const char* zone : {"Asia/Shanghai", "UTC", "America/Los_Angeles"}) {
    // The C library takes up the changed zone only with tzset.
    setenv("TZ", zone, 1), tzset();
    // This is 16:00 UTC on 4 March, so the servers' day begins eight hours before that of UTC.
    EXPECT_EQ(at(5, 0, 0, 0), 1709568000) << zone;
    // Days are counted by date from openedTime2, the opening day being 1: the 12th gives 12 - 5 +
    // 1 = 8, and midnight starts a new day whatever the hour of opening. A time before the opening
    // gives 1 as well.
    for (const auto& [now, day] :
         {std::pair{at(4, 0, 0, 0), 1}, {at(5, 23, 59, 59), 1}, {at(6, 0, 0, 0), 2}, {at(12, 23, 0, 0), 8}}) {
      GameGlobal.serverTime = now;
      EXPECT_EQ(getFewDaysAfterOpenServer(), day) << zone << " " << now;
    }
  }
  unsetenv("TZ"), tzset();
  // The first counts from openedTime, 8 + 7 = 15, the second from openedTime2, 5 + 7 = 12.
  EXPECT_EQ(getEndTimeByDays(7), at(15, 0, 0, 0));
  EXPECT_EQ(getEndTimeByDays2(7), at(12, 0, 0, 0));
  // Counts from the server's today, still the 12th from the last turn of the loop. One day ends at
  // midnight of the 13th, three days at that of the 15th, and 0 is taken as 1.
  EXPECT_EQ(daysConvertToEndSec(), at(13, 0, 0, 0));
  EXPECT_EQ(daysConvertToEndSec(0), at(13, 0, 0, 0));
  EXPECT_EQ(daysConvertToEndSec(3), at(15, 0, 0, 0));
}

TEST(Calendar, WeekdaysAndHours) {
  // Monday is 1 and Sunday is 7, not 0.
  for (const auto& [date, weekday] : {std::pair{4, 1}, {9, 6}, {10, 7}}) {
    GameGlobal.serverTime = getSecondsByDate({2024, 3, date, 23});
    EXPECT_EQ(getDayOfTheWeek(), weekday);
  }
  struct Case {
    const char *clock, *end;
    bool reached;
  };
  // Reaching the end to the second is enough. An end of 0:0:0 means the midnight that closes the
  // day, so even a clock at 0:0:0 has not reached it, but 24:00:00 has.
  for (const Case& one : {Case{"12:30:00", "12:30:00", true},
                          {"12:29:59", "12:30:00", false},
                          {"23:00:00", "0:0:0", false},
                          {"0:0:0", "0:0:0", false},
                          {"24:00:00", "0:0:0", true}})
    EXPECT_EQ(compareTime(one.clock, one.end), one.reached) << one.clock << " " << one.end;
}

TEST(Texts, LengthsAsInputFieldsCountThem) {
  // With true, a character of three bytes counts as one, while others count by their bytes: é is 2
  // and the emoji 4.
  for (const auto& [text, bytes, characters] :
       {std::tuple{"ab天下", 8, 4}, {"，", 3, 1}, {"é", 2, 2}, {"😀", 4, 4}, {"", 0, 0}}) {
    EXPECT_EQ(calStrTotalByte(text), bytes) << text;
    EXPECT_EQ(calStrTotalByte(text, true), characters) << text;
  }
  // Spaces are dropped, each character gets its line breaks, one by default, and one more break
  // closes the text.
  EXPECT_EQ(changeVertDirWord("天 下A"), "天\n下\nA\n\n");
  EXPECT_EQ(changeVertDirWord("天", true, 2), "天\n\n\n");
  EXPECT_EQ(chineseFilter("a天 b下", "*"), "a*b*");
  EXPECT_EQ(FunctionUtil::changeFontSize("<天>", 18).string(), "<font face=\"font18\" >&lt;天&gt;</font>");
}

}  // namespace
