// The slots of the furnace.
#pragma once
#include "gamecore/config/table.h"

struct SchoolBaseRow {
  int type;  // the key
  int max_level, max_star;
  int open_days;  // since the server opened
};

namespace gameconfig {

extern const Table<&SchoolBaseRow::type> school_base;

}  // namespace gameconfig
