// Overawe by level of the jade in the furnace.
#pragma once
#include "gamecore/config/table.h"

struct WeisheRow {
  int level;           // the key
  int overawe_damage;  // ten-thousandths
};

namespace gameconfig {

extern const Table<&WeisheRow::level> weishe;

}  // namespace gameconfig
