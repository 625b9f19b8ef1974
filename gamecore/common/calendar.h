// Days and hours that the game server decides by: how long it has been open, when a day ends, which weekday
// it is. Times are seconds since 1970; the calendar is that of DateUtil.
#pragma once
#include <optional>

#include "gamecore/manager/date_util.h"

namespace GameUtil {

using DateUtil::getSecondsByDate;

// --- Days since the server opened ---
/// 1 on the calendar day on which the earliest of the merged servers opened, 2 on the next.
int getFewDaysAfterOpenServer();
inline int getFewDaysAfterOpenServer2() { return getFewDaysAfterOpenServer(); }

/// When so many days are over, counted from the day on which this server opened.
std::int64_t getEndTimeByDays(int days);
/// The same from the earliest opening.
std::int64_t getEndTimeByDays2(int days);

// --- Today ---
/// The end of today, or of the day that is the `days`-th from today on.
std::int64_t daysConvertToEndSec(int days = 1);
/// Today at "12:30" or "12:30:05".
inline std::int64_t getTimeByStr(std::string_view clock) { return DateUtil::getSecondsByHour(clock); }
/// 1 is Monday, 7 Sunday.
int getDayOfTheWeek();

/// Whether one hour of the day is at or after another. As the second, "0:0:0" is the end of the day.
bool compareTime(std::string_view clock, std::string_view end);

}  // namespace GameUtil
