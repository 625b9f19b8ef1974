// The gift for downloading all resources; one row, of key 1.
#pragma once
#include "gamecore/config/table.h"

struct UpdateRewardRow {
  int id;
  std::string_view reward;  // "{item id,count}" joined by |
};

namespace gameconfig {

extern const Table<&UpdateRewardRow::id> update_reward;

}  // namespace gameconfig
