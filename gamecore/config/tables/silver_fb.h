// What the crystals of the silver instance earn, by their total purity.
#pragma once
#include "gamecore/config/table.h"

struct SilverFbRow {
  int interval_1;           // the lowest purity of the tier; rising
  std::string_view reward;  // "item|count", joined by commas
};

namespace gameconfig {
extern const Table<&SilverFbRow::interval_1> silver_fb;
}
