// Item kinds that can't be used on a map.
#pragma once
#include "gamecore/config/table.h"

struct ItemUseMapLimitRow {
  int map_id;                              // the key
  gameconfig::Numbered<int, 6> item_type;  // barred kinds, 0 none
};

namespace gameconfig {

extern const Table<&ItemUseMapLimitRow::map_id> item_use_map_limit;

}  // namespace gameconfig
