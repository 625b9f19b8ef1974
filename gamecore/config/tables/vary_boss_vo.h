// The mutant bosses.
#pragma once
#include "gamecore/config/table.h"

struct VaryBossVoRow {
  int boss_id;
  std::string_view boss_name;
  int map_id;
};

namespace gameconfig {

extern const Table<&VaryBossVoRow::boss_id> varyBossVO;

}  // namespace gameconfig
