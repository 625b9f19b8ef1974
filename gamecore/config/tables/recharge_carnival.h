// Gifts of the seven days of the recharge carnival.
#pragma once
#include "gamecore/config/table.h"

struct RechargeCarnivalRow {
  int serial;
  int version;
  int day;                   // 1 to 7
  std::string_view reward1;  // rewards by class; "0" none
  std::string_view reward2;
  std::string_view reward3;
  std::string_view reward;        // rewards for everybody
  std::string_view super_reward;  // the grand gift, on day 1
};

namespace gameconfig {

extern const Table<&RechargeCarnivalRow::serial> recharge_carnival;

}  // namespace gameconfig
