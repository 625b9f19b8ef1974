// The ladder of rewards for the ingots recharged in all.
#pragma once
#include "gamecore/config/table.h"

struct TotalRechargeRow {
  int payId;                                         // the key, and the order
  int needPay;                                       // ingots
  gameconfig::Numbered<std::string_view, 3> reward;  // by class: {item,count}
  gameconfig::Numbered<std::string_view, 3> desc;    // by class
};

namespace gameconfig {
extern const Table<&TotalRechargeRow::payId> totalRecharge;
}  // namespace gameconfig
