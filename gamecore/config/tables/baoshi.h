// Jewellery with a level of its own.
#pragma once
#include "gamecore/config/table.h"

struct BaoshiRow {
  int type_id;  // the key: an item type
  std::string_view name;
};

namespace gameconfig {

extern const Table<&BaoshiRow::type_id> baoshi;

}  // namespace gameconfig
