// Maps that an NPC opens only to the strong, the patient or the VIP.
#pragma once
#include "gamecore/config/table.h"

struct MapEnterExtRow {
  int map_id;
  int open_days;                    // the map is past its opening days when the server is older than this
  int combat_power;                 // attack that is needed after the opening days; -1 closed until then
  int need_vip;                     // enters for free; 0 no such rule
  std::string_view vip_cost_money;  // what others pay: two numbers joined by |, the second the ingots
};

namespace gameconfig {

extern const Table<&MapEnterExtRow::map_id> mapEnterExt;

}  // namespace gameconfig
