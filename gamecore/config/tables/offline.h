// What a character earns while its player is away, by rebirth grade.
#pragma once
#include "gamecore/config/table.h"

struct OfflineRow {
  int id;
  int grade_min, grade_max;
  int exp;                     // a second
  std::string_view drop;       // item ids joined by |
  int pick_level, pick_grade;  // the highest thresholds for picking up equipment
  int gold;                    // the price of the threefold claim for 10000 seconds
  int panel_time;              // seconds away from which the reward window opens by itself
};

namespace gameconfig {
extern const Table<&OfflineRow::id> offline;
}  // namespace gameconfig
