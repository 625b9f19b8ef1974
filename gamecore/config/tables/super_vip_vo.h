// VIP levels, 0 to 13.
#pragma once
#include "gamecore/config/table.h"

struct SuperVipVoRow {
  int vipLevel;                               // the key
  int needCharge;                             // ingots recharged in all
  int levelGift;                              // the gift pack, 0 none
  int giftPrice;                              // ingots
  std::string_view reward;                    // its contents, as the VIP page shows them
  int caishen_free_times, caishen_max_times;  // prayers a day
  std::string_view tequan_s5;                 // rich text of the privileges
  std::string_view show;                      // what the window shows off: kind,value; "0" nothing
  int julingzhu_fetch;                        // claims a day of orbs at one and a half
  int recycle_money;                          // per cent more coins from recycling
  int guaji_exp;                              // per cent more experience in an absence
  int buy_times;                              // purchases a day of each daily discount
};

namespace gameconfig {

extern const Table<&SuperVipVoRow::vipLevel> superVipVO;

}  // namespace gameconfig
