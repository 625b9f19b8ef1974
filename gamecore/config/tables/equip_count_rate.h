// What wearing few pieces leads to.
#pragma once
#include "gamecore/config/table.h"

struct EquipCountRateRow {
  int equipCount;  // the key: pieces worn in the ten main slots
  int show_tips;   // 1: taking one off asks first
};

namespace gameconfig {

extern const Table<&EquipCountRateRow::equipCount> equipCountRate;

}  // namespace gameconfig
