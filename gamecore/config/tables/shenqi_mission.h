// Missions of the second set.
#pragma once
#include "gamecore/config/lookup.h"

struct ShenqiMissionRow {
  int id;          // the key
  int classifyID;  // the group
  int eventType;   // 77 clearing idle stages
  int eventID;     // the mission within its group, as the server names it
  std::string_view eventName;
  int max_progress;
  std::string_view reward;  // reward cell; "0" none
  std::int64_t exp;
  int money;
  std::string_view icon;     // picture in #mainui/
  std::string_view operate;  // what the button runs
};

namespace gameconfig {

extern const Table<&ShenqiMissionRow::id> shenqi_mission;

inline const ListBy<&ShenqiMissionRow::classifyID> shenqi_mission2{shenqi_mission};

}  // namespace gameconfig
