// Travel that is paid for.
#pragma once
#include "gamecore/config/table.h"

struct MapTransferConsumeRow {
  int map_id;
  int transferType;  // the kind of map change that the request names
  int costType;      // 1 and 2 bound ingots, else ingots
  int costNum;
};

namespace gameconfig {

extern const Table<&MapTransferConsumeRow::map_id> mapTransferConsume;

}  // namespace gameconfig
