// Daily rewards of the nearby arena.
#pragma once
#include "gamecore/config/lookup.h"

struct PkMirrorRankRewardRow {
  int rank;                  // the last place of its band; the band begins after the row before
  std::string_view rewards;  // "[{item id,count},...]"
};

namespace gameconfig {

extern const Table<&PkMirrorRankRewardRow::rank> pk_mirror_rank_reward;

inline const List<PkMirrorRankRewardRow> pkMirrorRewards{pk_mirror_rank_reward,
                                                         {.order = ascending<&PkMirrorRankRewardRow::rank>}};

}  // namespace gameconfig
