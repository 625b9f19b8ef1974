// Rewards for recharging.
#pragma once
#include "gamecore/config/lookup.h"

struct PayRebateRow {
  int serial;               // the key
  int payType;              // 1 first recharge, 2 daily, 3 second, 4 first of a day
  int payId;                // the step, from 1
  int needPay;              // yuan
  std::string_view reward;  // reward cell
  std::string_view warriorReward, magicianReward,
      taoismReward;               // for classes 1, 2 and 3, shown first; "0" none
  std::string_view itemDescPic;   // corner picture of every shown item; "0" none
  std::string_view itemDescPic2;  // effect over every shown item; "0" none
};

namespace gameconfig {

extern const Table<&PayRebateRow::serial> payRebate;

inline const RowBy<&PayRebateRow::payType, &PayRebateRow::payId> payRebate2{payRebate};

}  // namespace gameconfig
