// Gifts for the first seven days of playing.
#pragma once
#include "gamecore/config/table.h"

struct SevenLoginRow {
  int rewardID;              // the day
  std::string_view effect;   // animation that shows the gift large
  std::string_view reward1;  // item id, or one a class joined by |
  int num1;
  std::string_view reward2;  // item id; "" or "0" none, as in the cells below
  int num2;
  std::string_view reward3;
  int num3;
  std::string_view reward4;
  int num4;
  std::string_view reward5;
  int num5;
  std::string_view reward6;
  int num6;
  std::string_view reward7;
  int num7;
};

namespace gameconfig {

extern const Table<&SevenLoginRow::rewardID> seven_login;

}  // namespace gameconfig
