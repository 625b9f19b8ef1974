// Steps of the achievement medal.
#pragma once
#include "gamecore/config/lookup.h"

struct AchieveMedalRow {
  int id;  // the key
  int level;
  int star;
  int medal_id;  // the item
  std::string_view name;
  int need_classify;  // the group of achievements that it asks for
};

namespace gameconfig {

extern const Table<&AchieveMedalRow::id> achieveMedalRows;

inline const RowBy<&AchieveMedalRow::level, &AchieveMedalRow::star> achieve_medal{achieveMedalRows};

}  // namespace gameconfig
