// Ingots that are sold for money.
#pragma once
#include "gamecore/config/table.h"

struct PayShopGoodsRow {
  int id;            // the key, and the order
  int type;          // 1 on iOS devices, 2 on all others
  int pay_gold;      // ingots
  int money_fen;     // the price, in hundredths of a yuan
  int first_double;  // 1: doubled by the first recharge
  int sec_double;    // 1: part of the second-recharge offer
};

namespace gameconfig {

extern const Table<&PayShopGoodsRow::id> payShopGoods;

}  // namespace gameconfig
