// The price of each attempt at a better miner.
#pragma once
#include "gamecore/config/table.h"

struct MirrorMiningUpgradeRow {
  int id;  // the attempt; later ones cost what the last one does
  int cost_gold;
  int cost_item_id;  // pays instead
  int cost_item_num;
};

namespace gameconfig {

extern const Table<&MirrorMiningUpgradeRow::id> mirror_mining_upgrade;

}  // namespace gameconfig
