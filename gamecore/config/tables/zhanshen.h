// The war gods.
#pragma once
#include "gamecore/config/table.h"

struct ZhanshenRow {
  int zhanshen_id;  // the key
  int monster_id;   // its figure
  int jieshu;       // tier, and the order
  int max_level;
  int need_login_day, need_vip;  // days logged in, or a VIP level (0 none)
  int need_last_zhanshen;        // the war god that must be at its highest level instead, 0 none
  int activate_by_gold;          // or ingots, 0 not for sale
  int add_times_cost_silver;     // bound silver of a summon beyond the day's
  std::string_view desc;         // rich text of the condition
};

namespace gameconfig {

extern const Table<&ZhanshenRow::zhanshen_id> zhanshen;

}  // namespace gameconfig
