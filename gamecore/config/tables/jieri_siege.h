// What the winners of the three festival sieges are given.
#pragma once
#include "gamecore/config/table.h"

struct JieriSiegeRow {
  int id;                    // number of the siege
  std::string_view reward1;  // rewards by class; "0" none
  std::string_view reward2;
  std::string_view reward3;
  std::string_view common_reward;  // rewards for everybody
};

namespace gameconfig {

extern const Table<&JieriSiegeRow::id> jieri_siege;

}  // namespace gameconfig
