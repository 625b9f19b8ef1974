// Myth equipment: a ladder of items for each slot and class.
#pragma once
#include "gamecore/config/table.h"

struct EquipShenRow {
  int equit_id;               // the key: an item type
  int kind;                   // 2101 to 2109
  int category_limit;         // the class
  int sex;                    // 0 either
  int levelNeed, gradeNeed;   // the step's level and rebirth grade
  int compose_consume_score;  // myth fragments for making it
  int upgrade_consume_score;  // myth fragments for the step after it, 0 on the last
};

namespace gameconfig {

extern const Table<&EquipShenRow::equit_id> equip_shen;

}  // namespace gameconfig
