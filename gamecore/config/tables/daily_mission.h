// Demon hunts by level, the bounty and the mine.
#pragma once
#include "gamecore/config/table.h"

struct DailyMissionRow {
  int id;
  int group_id;              // 11 demon hunts, 12 bounty, 13 mine
  int map_id;                // the mine
  int task_target;           // the map of a demon hunt
  std::string_view rewards;  // see braces: item id, count and 1 when bound; "0" none
  int min_level, max_level;  // of the players who are given this row
  int require_num;
  int default_times, max_times;
  int recover_interval;         // seconds until another time comes back
  std::string_view desc;        // rich text
  std::string_view SecondDesc;  // the tracker's second line
};

namespace gameconfig {

extern const Table<&DailyMissionRow::id> daily_mission;

}  // namespace gameconfig
