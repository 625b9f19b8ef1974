// Weekly rewards of the ranked mirror arena by tier.
#pragma once
#include "gamecore/config/table.h"

struct MirrorRaceRankRewardRow {
  int rank;                // the tier, 1 to 4
  std::string_view items;  // "[{item id,count},...]"
};

namespace gameconfig {

extern const Table<&MirrorRaceRankRewardRow::rank> mirror_race_rank_reward;

}  // namespace gameconfig
