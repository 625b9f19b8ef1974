// Ways to sacrifice.
#pragma once
#include "gamecore/config/table.h"

struct FamilyPayRow {
  int number;
  int id;  // of the money: 1 bound ingots, 2 ingots, 3 bound coins, 4 coins
  int times;
  int pay;
  int point;                 // souls for the statue
  int gongxian;              // contribution
  std::string_view showoff;  // the log line: %s for the player, %s for the souls
};

namespace gameconfig {

extern const Table<&FamilyPayRow::number> family_pay;

}  // namespace gameconfig
