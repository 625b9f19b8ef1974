// What opening boxes in the treasure room costs.
#pragma once
#include "gamecore/config/table.h"

struct CrossBoxRoomRow {
  int min_times;     // count of openings from which the row holds
  int max_times;     // and the first count where it doesn't any more; equal to min_times for one count
  int gold_consume;  // ingots; 0 free
  int multiple_2;    // ingots of the double claim beside a free one
};

namespace gameconfig {

extern const Table<&CrossBoxRoomRow::min_times> cross_box_room;

}  // namespace gameconfig
