// Gifts for recharging on the first fifteen days of a server, four tiers a day.
#pragma once
#include "gamecore/config/table.h"

struct AccRechargeRow {
  int id;                            // the tiers of a day follow each other
  int startDay;                      // the server day on which it runs
  int acc_gold;                      // ingots recharged that day
  std::string_view categoryReward1;  // rewards by class; "0" none
  std::string_view categoryReward2;
  std::string_view categoryReward3;
  std::string_view reward;  // rewards for everybody
};

namespace gameconfig {

extern const Table<&AccRechargeRow::id> acc_recharge;

}  // namespace gameconfig
