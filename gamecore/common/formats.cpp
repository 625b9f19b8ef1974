/*
 * Writes durations, moments and amounts as Chinese text. Most durations are split by
 * convertTimeFormTSFM and then differ in which units they show and how they treat zeros; three are
 * handed whole to int2time or int2minsec. Moments go through DateUtil::getDate, and getOnlineTime
 * measures against the server's clock.
 */
#include "gamecore/common/formats.h"

#include <fmt/format.h>

#include <algorithm>

#include "gamecore/manager/date_util.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/util/strings.h"

namespace GameUtil {
namespace {

/// From 1 to 9 with a zero in front, but 0 stays alone.
std::string unit(std::int64_t value, const char* name) {
  return fmt::format("{}{}{}", value > 0 && value < 10 ? "0" : "", value, name);
}

}  // namespace

// --- How long ---

Duration convertTimeFormTSFM(std::int64_t seconds) {
  // Without this a countdown that has run out would give negative parts.
  seconds = std::max<std::int64_t>(seconds, 0);
  // Divides down to the unit, then drops what belongs to the next larger one. 90065 seconds give 1
  // day, 25 % 24 = 1 hour, 1501 % 60 = 1 minute and 5 seconds.
  const auto part = [seconds](int one, int many) { return static_cast<int>(seconds / one % many); };
  return {seconds / 86400, part(3600, 24), part(60, 60), part(1, 60)};
}

// Days are written without a leading zero and stay even at 0: 65 seconds are 0天0时01分05秒.
std::string getFormatTimes(std::int64_t seconds) {
  const Duration time = convertTimeFormTSFM(seconds);
  return fmt::format("{}天", time.days) + unit(time.hours, "时") + unit(time.minutes, "分") +
         unit(time.seconds, "秒");
}

// Skips convertTimeFormTSFM, so int2time decides what a negative number shows.
std::string getFormatTimes2(std::int64_t seconds) { return int2time(seconds); }

std::string getFormatTimes3(std::int64_t seconds) {
  // Seconds are cut off, not rounded: 59 seconds read 0天0时0分.
  const Duration time = convertTimeFormTSFM(seconds);
  return unit(time.days, "天") + unit(time.hours, "时") + unit(time.minutes, "分");
}

std::string getFormatTimes4(std::int64_t seconds) {
  const Duration time = convertTimeFormTSFM(seconds);
  // Days are folded into the hours, which may therefore pass 23.
  return unit(time.days * 24 + time.hours, "时") + unit(time.minutes, "分");
}

std::string getFormatTimes5(std::int64_t seconds) {
  const Duration time = convertTimeFormTSFM(seconds);
  return fmt::format("{:02}天{:02}小时{:02}分钟{:02}秒", time.days, time.hours, time.minutes, time.seconds);
}

std::string getFormatTimes6(std::int64_t seconds) { return int2minsec(seconds); }
std::string secondFormatTime(std::int64_t seconds) { return int2time(seconds); }

std::string getFormatSec(std::int64_t seconds) {
  // The second within its minute, not the total: 65 gives 05.
  return fmt::format("{:02}", convertTimeFormTSFM(seconds).seconds);
}

std::string getRankTimeFormat(std::int64_t seconds) {
  const Duration time = convertTimeFormTSFM(seconds);
  // Whole hours are lost here: 3665 seconds also read 1分5秒.
  return fmt::format("{}分{}秒", time.minutes, time.seconds);
}

namespace {

enum class Zeros { written, leadingHoursLeftOut, leftOut };

// Only a zero is ever written with two digits; 5 stays 5. With leftOut, a duration of 0 gives an
// empty text.
std::string buffTime(std::int64_t seconds, Zeros zeros) {
  const Duration time = convertTimeFormTSFM(seconds);
  std::string text;
  const auto add = [&](std::int64_t value, const char* name, bool mayBeLeftOut) {
    if (value == 0 && mayBeLeftOut) return;
    text += value == 0 ? "00" : std::to_string(value);
    text += name;
  };
  add(time.days * 24 + time.hours, "小时", zeros != Zeros::written);
  add(time.minutes, "分", zeros == Zeros::leftOut);
  add(time.seconds, "秒", zeros == Zeros::leftOut);
  return text;
}

}  // namespace

std::string getBuffTimeFormat(std::int64_t seconds) { return buffTime(seconds, Zeros::written); }
std::string getBuffTimeFormat2(std::int64_t seconds) { return buffTime(seconds, Zeros::leadingHoursLeftOut); }
std::string getBuffTimeFormat3(std::int64_t seconds) { return buffTime(seconds, Zeros::leftOut); }

std::string getOnlineTime(std::int64_t lastTime) {
  // A lastTime ahead of the server's clock is clamped to 0 and reads as just gone. Below, the
  // largest unit that isn't 0 wins and the rest is dropped: 7199 seconds are 1小时前.
  const Duration ago = convertTimeFormTSFM(GameGlobal.serverTime - lastTime);
  if (ago.days > 0) return fmt::format("{}天前", ago.days);
  if (ago.hours > 0) return fmt::format("{}小时前", ago.hours);
  if (ago.minutes > 0) return fmt::format("{}分钟前", ago.minutes);
  return "刚刚下线";
}

// --- When ---

namespace {

std::string clockOf(const DateUtil::Date& date) {
  return fmt::format("{:02}:{:02}:{:02}", date.hour, date.min, date.sec);
}

// Month and day are not padded, but the clock is. The gap is all that separates getFormatDate3
// from getFormatDate4.
std::string dayAndClock(std::int64_t time, const char* gap) {
  const DateUtil::Date date = DateUtil::getDate(time);
  return fmt::format("{}-{}-{}{}{}", date.year, date.month, date.day, gap, clockOf(date));
}

}  // namespace

std::string getFormatDate(std::int64_t time) {
  return fmt::format("{}年{}", DateUtil::getDate(time).year, getFormatDate5(time));
}
std::string getFormatDate2(std::int64_t time) { return clockOf(DateUtil::getDate(time)); }
std::string getFormatDate3(std::int64_t time) { return dayAndClock(time, "   "); }
std::string getFormatDate4(std::int64_t time) { return dayAndClock(time, "    "); }
std::string getFormatDate5(std::int64_t time) {
  const DateUtil::Date date = DateUtil::getDate(time);
  return fmt::format("{}月{}日", date.month, date.day);
}

std::string secondFormatTime2(std::int64_t time) {
  // Times before 0 are raised to 0 here and in secondFormatTime3; the getFormatDate functions pass
  // them on as they are.
  const DateUtil::Date date = DateUtil::getDate(std::max<std::int64_t>(time, 0));
  return fmt::format("{}:{:02}:{:02}:{}", date.year, date.month, date.day, clockOf(date));
}
std::string secondFormatTime3(std::int64_t time) {
  const DateUtil::Date date = DateUtil::getDate(std::max<std::int64_t>(time, 0));
  return fmt::format("{:02}:{:02}", date.min, date.sec);
}

// --- How much ---

std::string expToOther(std::int64_t amount) {
  // Amounts are cut, not rounded, and a remainder below one 万 is left out: 123456789 is 1亿2345万,
  // 100005000 just 1亿. Negative amounts fall under the first test and are written in plain digits.
  constexpr std::int64_t wan = 10'000, yi = 100'000'000;
  if (amount < wan) return std::to_string(amount);
  std::string text = amount < yi ? "" : fmt::format("{}亿", amount / yi);
  if (amount % yi >= wan) text += fmt::format("{}万", amount % yi / wan);
  return text;
}

std::string numToChinese(int number) {
  constexpr const char* digits[] = {"", "一", "二", "三", "四", "五", "六", "七", "八", "九"};
  // Must stand before the lookup, since number is the index. From 10 on, 十 goes in front of the
  // digit for number - 10, so 12 is 十二.
  if (number < 1 || number > 15) return "";
  return number < 10 ? digits[number] : std::string("十") + digits[number - 10];
}

}  // namespace GameUtil
