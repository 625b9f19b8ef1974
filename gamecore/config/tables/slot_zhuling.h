// Spirit infusion of an equipment slot. A row holds the slot's whole bonus and what the step to the level
// costs.
#pragma once
#include "gamecore/config/table.h"

struct SlotZhulingRow {
  int level;                   // the key
  int need_grade, need_level;  // rebirth grade and level of the main character
  int cost_item_id, cost_item_num;
  int max_attack, max_magic, max_daoshu;  // the attack of classes 1, 2 and 3
  int combat_power;
};

namespace gameconfig {

extern const Table<&SlotZhulingRow::level> slot_zhuling;

}  // namespace gameconfig
