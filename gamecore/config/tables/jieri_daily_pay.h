// The daily festival gift of one tier.
#pragma once
#include "gamecore/config/table.h"

struct JieriDailyPayRow {
  int numberid;              // the festival class
  int gold;                  // ingots recharged that day
  std::string_view reward1;  // rewards by class; "0" none
  std::string_view reward2;
  std::string_view reward3;
  std::string_view common_reward;  // rewards for everybody
  std::string_view effects;        // glows of the item cells joined by |
};

namespace gameconfig {

extern const Table<&JieriDailyPayRow::numberid> jieri_daily_pay;

}  // namespace gameconfig
