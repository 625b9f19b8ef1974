// How tired a miner is.
#pragma once
#include "gamecore/config/table.h"

struct MiningFbRow {
  int tili;
  int working_time;                           // holds below this many seconds of mining
  gameconfig::Numbered<int, 4> item, weight;  // the ores and how often each is found
  std::string_view desc;
};

namespace gameconfig {

extern const Table<&MiningFbRow::tili> miningFb;

}  // namespace gameconfig
