// Miners for hire. What holds for the whole mine stands on the first.
#pragma once
#include "gamecore/config/table.h"

struct MirrorMiningRow {
  int id;  // the quality
  std::string_view miner_name;
  int monster_type_id;
  // item id, count and what robbers may take, joined by |; "0" none
  gameconfig::Numbered<std::string_view, 4> item;
  int need_bless;     // that makes an upgrade sure
  int max_dig_times;  // a day
  int max_rob_times;
  int double_reward_cost_gold;
  int double_vip;
  int quick_finish_cost_gold;  // for every minute begun
};

namespace gameconfig {

extern const Table<&MirrorMiningRow::id> mirror_mining;

}  // namespace gameconfig
