// Gifts for everybody once anybody on the server reaches a VIP level.
#pragma once
#include "gamecore/config/table.h"

struct QuanminfuliRow {
  int activity_id;
  int vipLevel;
  int exp;  // one of the three amounts is above 0
  int silver;
  int gold;
  int max;  // how many players may claim
  int role_lv_required;
};

namespace gameconfig {

extern const Table<&QuanminfuliRow::activity_id> quanminfuli;

}  // namespace gameconfig
