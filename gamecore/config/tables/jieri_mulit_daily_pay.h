// The daily festival gift of two tiers.
#pragma once
#include "gamecore/config/lookup.h"

struct JieriMulitDailyPayRow {
  int numberid;
  int activity;              // the festival class
  int id;                    // tier, 1 or 2
  int gold;                  // ingots recharged that day
  std::string_view reward1;  // rewards by class; "0" none
  std::string_view reward2;
  std::string_view reward3;
  std::string_view common_reward;  // rewards for everybody
  std::string_view effects;        // glows of the item cells joined by |
};

namespace gameconfig {

extern const Table<&JieriMulitDailyPayRow::numberid> jieri_mulit_daily_pay;

inline const RowBy<&JieriMulitDailyPayRow::activity, &JieriMulitDailyPayRow::id> jieri_mulit_daily_pay2{
    jieri_mulit_daily_pay};

}  // namespace gameconfig
