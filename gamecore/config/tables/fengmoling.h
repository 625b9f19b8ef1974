// Ways to finish the seal valley at once.
#pragma once
#include "gamecore/config/table.h"

struct FengmolingRow {
  int type;
  int exp;
  int cost1;  // an item; 0 none
  int cost_num1;
  int cost2;  // guard tokens; 0 none
  int cost_num2;
  std::string_view weituo_item;  // two numbers joined by |, the second the price
};

namespace gameconfig {

extern const Table<&FengmolingRow::type> fengmoling;

}  // namespace gameconfig
