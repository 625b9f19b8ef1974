// Overawe by level of the jade in the furnace.
#pragma once
#include "gamecore/config/lookup.h"

struct WeisheRow {
  int level;           // the key
  int overawe_damage;  // ten-thousandths
};

namespace gameconfig {

extern const Table<&WeisheRow::level> weishe;
inline const List<WeisheRow> weisheByLevel{weishe, {.order = ascending<&WeisheRow::level>}};

}  // namespace gameconfig
