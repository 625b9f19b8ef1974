// The timed missions that give runes.
#pragma once
#include "gamecore/config/table.h"

struct RuneMissionRow {
  int id;
  int activityId;    // the run that it belongs to, of eight missions
  int level, grade;  // at which that run begins
  int time;          // hours that it lasts
  int activityType;  // what is counted
  std::string_view condition;
  int targetNum;
  std::string_view reward;
  std::string_view operate;  // link code and argument joined by |
  std::string_view activityDes;
};

namespace gameconfig {

extern const Table<&RuneMissionRow::id> rune_mission;

}  // namespace gameconfig
