// The supreme monthly card.
#pragma once
#include "gamecore/config/table.h"

struct TequanVipRow {
  int level;                      // the key
  int rmb;                        // yuan
  int day;                        // how many days it lasts
  std::string_view daily_reward;  // reward cell
  int title;                      // the title that comes with it
  int bag_num;                    // bag cells
};

namespace gameconfig {

extern const Table<&TequanVipRow::level> tequan_vip;

}  // namespace gameconfig
