// The page of family activities.
#pragma once
#include "gamecore/config/table.h"

struct FamilyActivityRow {
  int id;
  int type;           // 1 forbidden land, 2 and 3 timed activities, 4 escort
  int id2;            // the timed activity
  int times;          // the most entries that one can have
  int default_times;  // those that a day begins with
  int recover_time;   // seconds until one more comes; 0 never
  int open_level;
  int exp;
  std::string_view desc;  // rich text
};

namespace gameconfig {

extern const Table<&FamilyActivityRow::id> family_activity;

}  // namespace gameconfig
