// The family's supply transport; one row.
#pragma once
#include "gamecore/config/table.h"

struct FamilyYunsongRow {
  int id;
  int pay;                      // ingots, the bound ones first
  int gongxian;                 // contribution
  std::string_view reward;      // item ids and counts, all joined by |
  std::string_view act_reward;  // the same within `act_time`
  std::string_view act_time;    // "19:00:00,20:00:00"
  int time;                     // transports a day
  int family_level;
  int level;  // the player's rebirth grade
};

namespace gameconfig {
extern const Table<&FamilyYunsongRow::id> family_yunsong;
}  // namespace gameconfig
