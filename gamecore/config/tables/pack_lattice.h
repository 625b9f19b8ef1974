// The price of bag cells beyond the first 150, by column of five.
#pragma once
#include "gamecore/config/table.h"

struct PackLatticeRow {
  int column;     // the key: holds the cells 5 * (column - 1) + 1 to 5 * column
  int need_gold;  // ingots for one cell
  int needItem;   // extension items for one cell instead
};

namespace gameconfig {

extern const Table<&PackLatticeRow::column> packLattice;

}  // namespace gameconfig
