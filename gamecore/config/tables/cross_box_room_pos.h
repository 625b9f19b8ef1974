// The boxes of the treasure room; one row.
#pragma once
#include "gamecore/config/table.h"

struct CrossBoxRoomPosRow {
  int item_id;               // the map that leads there
  std::string_view box_pos;  // "{x,y}" joined by |; a box's id is its place here
};

namespace gameconfig {

extern const Table<&CrossBoxRoomPosRow::item_id> cross_box_room_pos;

}  // namespace gameconfig
