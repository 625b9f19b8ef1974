// The prizes of the cross-server raffle by time of day.
#pragma once
#include "gamecore/config/table.h"

struct CrossLotteryRow {
  int No;
  std::string_view goods;  // "{item id,count,bound,...},..." joined by |
};

namespace gameconfig {

extern const Table<&CrossLotteryRow::No> crossLottery;

}  // namespace gameconfig
