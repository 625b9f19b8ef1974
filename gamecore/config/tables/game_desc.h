// Help texts.
#pragma once
#include "gamecore/config/table.h"

struct GameDescRow {
  int id;
  std::string_view name;
  std::string_view desc;  // rich text
};

namespace gameconfig {

extern const Table<&GameDescRow::id> gameDesc;

}  // namespace gameconfig
