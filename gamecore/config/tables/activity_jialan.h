// The halls of the temple map.
#pragma once
#include "gamecore/config/table.h"

struct ActivityJialanRow {
  int id;  // also names the place of the label, "room_name<id>"
  std::string_view room_name;
  std::string_view boss_info;  // the boss and its tile, "id|x,y"
};

namespace gameconfig {

extern const Table<&ActivityJialanRow::id> activity_jialan;

}  // namespace gameconfig
