// Goals for the two heroes.
#pragma once
#include "gamecore/config/lookup.h"

struct HeroMissionRow {
  int id;
  int hero;               // 1 or 2
  int type;               // 1 light wings, 2 mount, 3 strange fire
  int sub_id;             // the step
  std::string_view Name;  // of the goals, on the first step
  std::string_view activityName;
  std::string_view reward;  // see rewards
  std::string_view desc;    // on the first step
};

namespace gameconfig {

extern const Table<&HeroMissionRow::id> hero_mission;

inline const RowBy<&HeroMissionRow::hero, &HeroMissionRow::type, &HeroMissionRow::sub_id> heroGoals{
    hero_mission};

}  // namespace gameconfig
