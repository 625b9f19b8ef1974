// The price of depot rows beyond the tenth.
#pragma once
#include "gamecore/config/table.h"

struct DepotExtendRow {
  int rows;      // the key: holds the cells 5 * (rows - 1) + 1 to 5 * rows
  int needGold;  // ingots for the row
  int needItem;  // extension items for each of its cells
};

namespace gameconfig {

extern const Table<&DepotExtendRow::rows> depotExtend;

}  // namespace gameconfig
