// Bosses of an open-server event. None appear at present.
#pragma once
#include "gamecore/config/table.h"

struct RandomBossRow {
  int id;
  std::string_view monsterId;  // ids joined by |
  std::string_view drop;       // item ids joined by |
};

namespace gameconfig {

extern const Table<&RandomBossRow::id> random_boss;

}  // namespace gameconfig
