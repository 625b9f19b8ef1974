// Rewards for the recharges of a day, by week.
#pragma once
#include "gamecore/config/lookup.h"

struct EveryRechargeRow {
  int serial;   // the key
  int openday;  // since the server opened
  int week;
  int recharge;                          // ingots
  int showOffID;                         // the broadcast
  gameconfig::Numbered<int, 10> reward;  // items, 0 none
  gameconfig::Numbered<int, 10> num;
};

namespace gameconfig {

extern const Table<&EveryRechargeRow::serial> everyRecharge;

inline const RowBy<&EveryRechargeRow::openday, &EveryRechargeRow::recharge> everyRecharge_info{
    everyRecharge, {.firstWins = true}};
inline const RowBy<&EveryRechargeRow::week, &EveryRechargeRow::recharge> everyRecharge_week_info{
    everyRecharge, {.firstWins = true}};
/// A walk meets the different amounts, rising.
inline const ListBy<&EveryRechargeRow::recharge> everyRecharge_title{everyRecharge};

}  // namespace gameconfig
