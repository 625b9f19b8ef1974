// What skills and instances leave on the ground.
#pragma once
#include "gamecore/config/table.h"

struct TrapRow {
  int trap_type;
  std::string_view trap_file;  // the effect that shows it; "0" none
};

namespace gameconfig {

extern const Table<&TrapRow::trap_type> trap;

}  // namespace gameconfig
