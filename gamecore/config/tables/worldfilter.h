// Words that names and notices may not hold.
#pragma once
#include "gamecore/config/table.h"

struct WorldfilterRow {
  int id;
  std::string_view name;
};

namespace gameconfig {

extern const Table<&WorldfilterRow::id> worldfilter;

}  // namespace gameconfig
