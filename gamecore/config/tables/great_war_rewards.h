// Rewards of the night camp battle.
#pragma once
#include "gamecore/config/table.h"

struct GreatWarRewardsRow {
  int achieve_id;            // place + 30
  std::string_view rewards;  // "[{item id,count},...]"
};

namespace gameconfig {

extern const Table<&GreatWarRewardsRow::achieve_id> great_war_rewards;

}  // namespace gameconfig
