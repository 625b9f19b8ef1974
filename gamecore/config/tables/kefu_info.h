// Service for players.
#pragma once
#include "gamecore/config/table.h"

struct KefuInfoRow {
  int id;
  std::string_view items;  // item id and count joined by |, the entries by commas
};

namespace gameconfig {

extern const Table<&KefuInfoRow::id> kefu_info;

}  // namespace gameconfig
