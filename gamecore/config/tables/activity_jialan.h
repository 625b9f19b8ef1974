// The halls of the temple map.
#pragma once
#include "gamecore/config/table.h"

struct ActivityJialanRow {
  int id;  // also names the place of the label, "room_name<id>"
  std::string_view room_name;
};

namespace gameconfig {

extern const Table<&ActivityJialanRow::id> activity_jialan;

}  // namespace gameconfig
