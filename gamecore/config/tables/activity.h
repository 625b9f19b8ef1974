// The timed activities of the day: when and where they run and what they give.
#pragma once
#include "gamecore/config/lookup.h"

struct ActivityRow {
  int id;  // named by the server's schedule, joins and notices
  std::string_view actName;
  int actType;         // 1 listed in the activity hall; 2 and 3 other kinds
  int enterType;       // how one gets there: 1 enter actMapId, 2 go to npcId, 3 follow opera
  int level;           // the lowest character level
  int serverOpenDays;  // server day on which it opens for the first time, counted from 1; 0: it always has
  std::string_view openWeek;  // its weekdays joined by |, 1 for Monday; "0" for every day
  // days joined by |; on a merged server the first takes the place of serverOpenDays
  std::string_view mergeDays;
  // hours, minutes and seconds in two digits each, so that texts compare like times; "0:00:00" no bound
  std::string_view startTime;
  std::string_view endTime;
  int actMapId;
  int enterX;  // the tile in actMapId
  int enterY;
  int npcId;     // 0 none
  int npcMapId;  // 0 walk to actMapId instead of asking for a delivery
  int npcX;
  int npcY;
  std::string_view icon;           // of the main screen while the activity runs: "#mainui/<icon>.png"
  std::string_view desc;           // rich text
  std::string_view fb_rewards;     // item ids joined by |; "" or "0" none
  int actType2;                    // the race that is joined
  int sort_id;                     // place in the calendar, rising
  std::string_view activity_boss;  // "[{monster id,x,y}]" or "0"
  int priority;                    // of several start notices the highest is shown
  std::string_view opera;          // link code and argument joined by |, or "0"
  std::string_view refreshNotice;  // rich text with one %s for the minutes left
  std::string_view tipsText;       // offers to take the player there; "0" none
  std::string_view npc_rewards;    // item ids joined by | for the NPC's dialogue; "" or "0" none
  std::string_view rewardsId;      // item ids joined by | for the instance panels; "0" none
};

namespace gameconfig {

extern const Table<&ActivityRow::id> activity;

inline const auto& activityById = activity;
inline const ListBy<&ActivityRow::actType> activitytable2{activity};
inline const List<ActivityRow> activitytable3{activity, {.order = ascending<&ActivityRow::sort_id>}};

}  // namespace gameconfig
