// The tasks of the open-server achievements.
#pragma once
#include "gamecore/config/table.h"

struct OpenAchievementRow {
  int id;                      // the server reports progress under it
  int event_type;              // what it counts
  std::string_view condition;  // how much; for bosses count and lowest level joined by |
  std::string_view des;
  std::string_view operate;  // link code and argument joined by |; "0" none
};

namespace gameconfig {

extern const Table<&OpenAchievementRow::id> open_achievement;

}  // namespace gameconfig
