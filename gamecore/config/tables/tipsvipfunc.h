// Maps whose entry offers the VIP page to players below a VIP level.
#pragma once
#include "gamecore/config/table.h"

struct TipsvipfuncRow {
  int map_id;
  int vip_level;
};

namespace gameconfig {

extern const Table<&TipsvipfuncRow::map_id> tipsvipfunc;

}  // namespace gameconfig
