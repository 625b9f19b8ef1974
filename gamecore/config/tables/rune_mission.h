// The timed missions that give runes.
#pragma once
#include "gamecore/config/table.h"

struct RuneMissionRow {
  int id;
  int time;
  std::string_view operate;  // link code and argument joined by |
  std::string_view activityDes;
};

namespace gameconfig {

extern const Table<&RuneMissionRow::id> rune_mission;

}  // namespace gameconfig
