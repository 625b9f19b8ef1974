// The levels of a family.
#pragma once
#include "gamecore/config/table.h"

struct FamilyRow {
  int level;
  int member_limit;
  int levelup_money;            // to the next level; 0 on the last
  int daily_reduce_money;       // upkeep a day, from the funds
  std::string_view agent_name;  // editions where member_limit2 holds at every level; "" none
  int member_limit2;
};

namespace gameconfig {

extern const Table<&FamilyRow::level> family;

}  // namespace gameconfig
