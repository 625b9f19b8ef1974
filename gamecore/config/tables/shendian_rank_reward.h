// What the three best of the temples get every night.
#pragma once
#include "gamecore/config/table.h"

struct ShendianRankRewardRow {
  int rank;
  std::string_view reward_item;  // item id and count joined by |, the entries by commas
};

namespace gameconfig {

extern const Table<&ShendianRankRewardRow::rank> shendian_rank_reward;

}  // namespace gameconfig
