// What the month cards give at the repairer's.
#pragma once
#include "gamecore/config/table.h"

struct VipCardRow {
  int typeid_;             // the key: the item type of the card
  int fix_equip_discount;  // off the price of a repair, in ten-thousandths
};

namespace gameconfig {

extern const Table<&VipCardRow::typeid_> vip;

}  // namespace gameconfig
