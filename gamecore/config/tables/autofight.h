// The rounds that automatic fighting walks while nobody is in reach.
#pragma once
#include "gamecore/config/table.h"

struct AutofightRow {
  int mapid;
  std::string_view walk_paths;  // see tiles
};

namespace gameconfig {

extern const Table<&AutofightRow::mapid> autofight;

}  // namespace gameconfig
