// Weekly rewards of the five best of the ranked mirror arena.
#pragma once
#include "gamecore/config/table.h"

struct MirrorRaceRankReward2Row {
  int rank;                // place, 1 to 5
  std::string_view items;  // "[{item id,count},...]"
};

namespace gameconfig {

extern const Table<&MirrorRaceRankReward2Row::rank> mirror_race_rank_reward2;

}  // namespace gameconfig
