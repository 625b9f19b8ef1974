// The page of family activities.
#pragma once
#include "gamecore/config/table.h"

struct FamilyActivityRow {
  int id;
  int type;  // 1 forbidden land, 2 and 3 timed activities, 4 escort
  int id2;   // the timed activity
  int open_level;
  int exp;
  std::string_view desc;  // rich text
};

namespace gameconfig {

extern const Table<&FamilyActivityRow::id> family_activity;

}  // namespace gameconfig
