// The large fragment of each furnace slot.
#pragma once
#include "gamecore/config/table.h"

struct QuickBuyDiscountRow {
  int id;  // the key: the slot type
  int item;
};

namespace gameconfig {

extern const Table<&QuickBuyDiscountRow::id> quickBuyDiscount;

}  // namespace gameconfig
