// How characters of each edition begin.
#pragma once
#include "gamecore/config/table.h"

struct BirthRow {
  int id;
  std::string_view agent_name;  // "default" serves all others
  std::string_view platform_name;
  int home_map_id;
  int mission_id;
  int is_createRole;    // 1 the creation screen shows the pictures below and no choice of class
  std::string_view bg;  // "0" the usual picture
  std::string_view role;
  std::string_view skills;  // by class: "[{1, [101,102]},{2, [201]}]"; "[]" none
  std::string_view equips;  // by class, for men and women: "[{1,[{{1021001,10210012},102}]}]"
  int level;
};

namespace gameconfig {

extern const Table<&BirthRow::id> birth;

}  // namespace gameconfig
