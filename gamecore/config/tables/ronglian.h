// Grades of smelted equipment, named before the item's name.
#pragma once
#include "gamecore/config/table.h"

struct RonglianRow {
  int level;  // the key
  std::string_view name;
};

namespace gameconfig {

extern const Table<&RonglianRow::level> ronglian;

}  // namespace gameconfig
