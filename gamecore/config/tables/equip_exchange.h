// Equipment that changes into the next one for a fixed material.
#pragma once
#include "gamecore/config/table.h"

struct EquipExchangeRow {
  int item_id;           // the key: an item type
  int exchange_item_id;  // what it becomes
  int need_item1, num1;  // the material
};

namespace gameconfig {

extern const Table<&EquipExchangeRow::item_id> equipExchange;

}  // namespace gameconfig
