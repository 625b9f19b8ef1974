// Maps for fighting on while offline.
#pragma once
#include "gamecore/config/table.h"

struct OfflineHangRow {
  int id;
  std::string_view map_name;
  int min_level;
  int min_attack;
  int reward_exp;
  int reward_neili;
};

namespace gameconfig {

extern const Table<&OfflineHangRow::id> offline_hang;

}  // namespace gameconfig
