// What recycling an item gives. An item without a row can't be recycled.
#pragma once
#include "gamecore/config/table.h"

struct EquipRecycleRow {
  int typeID;        // the key: an item type
  std::int64_t exp;  // for each piece
  std::string_view
      reward;  // item|count, or points as 0|29|amount (runes) and 0|31|amount (myth fragments); "0" none
  int silver;  // bound coins
};

namespace gameconfig {

extern const Table<&EquipRecycleRow::typeID> equipRecycle;

}  // namespace gameconfig
