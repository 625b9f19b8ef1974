// When the infusion of a slot opens.
#pragma once
#include "gamecore/config/table.h"

struct SlotZhulingOpenRow {
  int type;          // the key: 101 to 110
  int level, grade;  // level and rebirth grade of the main character
  int icon;          // icon/goods/<number>.png
};

namespace gameconfig {

extern const Table<&SlotZhulingOpenRow::type> slot_zhuling_open;

}  // namespace gameconfig
