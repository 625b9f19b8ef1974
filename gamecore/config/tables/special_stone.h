// When the stones of a slot open, and the holes for them.
#pragma once
#include "gamecore/config/table.h"

struct SpecialStoneRow {
  int type;       // the key: 101 to 110
  int level;      // the highest level that the main character ever had
  int gradeNeed;  // rebirth grade
  int layer;      // floors of the tower that were cleared
  gameconfig::Numbered<std::string_view, 6>
      kong;  // "0" open with the slot, "99" never, else currency, amount and a third number in braces
};

namespace gameconfig {

extern const Table<&SpecialStoneRow::type> specialStone;

}  // namespace gameconfig
