// The slots of purgatory equipment that are open at a rebirth grade.
#pragma once
#include "gamecore/config/table.h"

struct EquipThunderRow {
  int grade;                  // the key
  std::string_view load_pos;  // the slots, as "[3101,3102]"
};

namespace gameconfig {

extern const Table<&EquipThunderRow::grade> equip_thunder;

}  // namespace gameconfig
