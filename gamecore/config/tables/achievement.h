// Achievements, five in a group. Completing group n allows step n of the medal.
#pragma once
#include "gamecore/config/lookup.h"

struct AchievementRow {
  int id;          // the key
  int classifyID;  // the group
  int eventType;   // what the server counts
  int eventID;     // the achievement within its group, as the server names it
  std::string_view eventName;
  std::string_view condition;  // the target, before a "|" if there is one
};

namespace gameconfig {

extern const Table<&AchievementRow::id> achievement;

inline const ListBy<&AchievementRow::classifyID> achievementConfig{achievement};

}  // namespace gameconfig
