// The floors of the tower. What holds for the whole tower stands on the first.
#pragma once
#include "gamecore/config/table.h"

struct FbSanjieRow {
  int layer;
  std::string_view map_name;
  std::string_view boss_bron;    // monster id and tile: "200001001,26,24"
  int is_man_moster;             // 1 the boss looks like a player
  int reward_money;              // a day, for having cleared this floor
  std::string_view show_reward;  // item id and count again and again: see numbers
  int min_attack;
  int map_id;                                   // of the tower, on the first floor
  int time;                                     // seconds for a floor, on the first floor
  int default_reset_times, tequan_reset_times;  // a day, and as many more with the supreme card; first floor
  int quick_vip;                                // VIP level that may sweep, on the first floor
};

namespace gameconfig {

extern const Table<&FbSanjieRow::layer> fb_sanjie;

}  // namespace gameconfig
