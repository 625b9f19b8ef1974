// Who is worshipped, and how often a day.
#pragma once
#include "gamecore/config/table.h"

struct MobaiRow {
  int kind;  // 1 the castellan, else class + 1 of the first of that class
  int num;
};

namespace gameconfig {

extern const Table<&MobaiRow::kind> mobai;

}  // namespace gameconfig
