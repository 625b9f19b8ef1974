// The flags that families capture.
#pragma once
#include "gamecore/config/table.h"

struct CrossGvgFlagRow {
  int typeId;
  int range;             // tiles from which it can be captured
  std::string_view pic;  // its animation
  int pick_time;         // seconds of a capture
};

namespace gameconfig {

extern const Table<&CrossGvgFlagRow::typeId> cross_gvg_flag;

}  // namespace gameconfig
