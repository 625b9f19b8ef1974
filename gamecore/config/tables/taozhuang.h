// Named sets of items.
#pragma once
#include "gamecore/config/table.h"

struct TaozhuangRow {
  int id;  // the key, as in the items' taozhuang
  std::string_view name;
  gameconfig::Numbered<std::string_view, 3>
      taozhuang_;  // the pieces for a class; a pair joined by "," is for male and female
};

namespace gameconfig {

extern const Table<&TaozhuangRow::id> taozhuang;

}  // namespace gameconfig
