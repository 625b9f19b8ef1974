// The ingot monthly card.
#pragma once
#include "gamecore/config/table.h"

struct YuanbaoyuekaRow {
  int id;                               // the key
  int yueka_price;                      // yuan
  int time;                             // how many seconds it lasts
  int daily_gold;                       // bound ingots a day
  int guaji_exp_add, guaji_silver_add;  // per cent more when idle
  int add_bag_num;                      // bag cells
  int yueka_boss;                       // the map of its own boss
};

namespace gameconfig {

extern const Table<&YuanbaoyuekaRow::id> yuanbaoyueka;

}  // namespace gameconfig
