// Times, dates and amounts as players read them. How long something takes is in seconds; a duration that is
// over shows as 0.
//
//   ui::countDownTo(*label, endTime, {.before = "剩余时间：", .show = GameUtil::getFormatTimes});
#pragma once
#include <cstdint>
#include <string>

namespace GameUtil {

// --- How long: a day, an hour, a minute and five seconds ---
std::string getFormatTimes(std::int64_t seconds);     // 1天01时01分05秒
std::string getFormatTimes2(std::int64_t seconds);    // 25:01:05
std::string getFormatTimes3(std::int64_t seconds);    // 01天01时01分
std::string getFormatTimes4(std::int64_t seconds);    // 25时01分
std::string getFormatTimes5(std::int64_t seconds);    // 01天01小时01分钟05秒
std::string getFormatTimes6(std::int64_t seconds);    // 1501:05
std::string secondFormatTime(std::int64_t seconds);   // 25:01:05
std::string getFormatSec(std::int64_t seconds);       // 05
std::string getRankTimeFormat(std::int64_t seconds);  // 1分5秒: no hours

// What is 0 of a buff's time is written "00", or at the front or everywhere left out.
std::string getBuffTimeFormat(std::int64_t seconds);   // 65 seconds are 00小时1分5秒
std::string getBuffTimeFormat2(std::int64_t seconds);  // 1分5秒, and an hour 1小时00分00秒
std::string getBuffTimeFormat3(std::int64_t seconds);  // 1分5秒, and an hour 1小时

struct Duration {
  std::int64_t days = 0;
  int hours = 0, minutes = 0, seconds = 0;
};
Duration convertTimeFormTSFM(std::int64_t seconds);

/// How long ago somebody was last seen: 3天前, 2小时前, 5分钟前, 刚刚下线.
std::string getOnlineTime(std::int64_t lastTime);

// --- When ---
std::string getFormatDate(std::int64_t time);      // 2024年3月5日
std::string getFormatDate2(std::int64_t time);     // 09:05:03
std::string getFormatDate3(std::int64_t time);     // 2024-3-5   09:05:03
std::string getFormatDate4(std::int64_t time);     // 2024-3-5    09:05:03
std::string getFormatDate5(std::int64_t time);     // 3月5日
std::string secondFormatTime2(std::int64_t time);  // 2024:03:05:09:05:03
std::string secondFormatTime3(std::int64_t time);  // 05:03

// --- How much ---
std::string expToOther(std::int64_t amount);  // 9999, 12万, 1亿2345万
std::string numToChinese(int number);         // 一 to 十五, "" for others

// --- Small numbers ---
inline std::string dealZero(std::int64_t number) { return (number < 10 ? "0" : "") + std::to_string(number); }
/// Digits of a whole number.
constexpr int getMaxNum(std::int64_t number) { return number < 10 ? 1 : 1 + getMaxNum(number / 10); }
constexpr int getCountRow(int count, int perRow) { return (count + perRow - 1) / perRow; }
constexpr bool isBetweenArea(double low, double high, double number) {
  return low <= number && number <= high;
}

}  // namespace GameUtil

namespace FunctionUtil {
using GameUtil::dealZero;
inline std::string getFormatTime(std::int64_t seconds) { return GameUtil::getFormatTimes2(seconds); }
}  // namespace FunctionUtil
