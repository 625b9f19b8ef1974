// The tiers of the ranked mirror arena.
#pragma once
#include "gamecore/config/table.h"

struct MirrorRaceLevelRow {
  int level;  // 1 bronze, 2 silver, 3 gold, 4 supreme
  int max_segment;
  int max_star;  // stars in a segment
};

namespace gameconfig {

extern const Table<&MirrorRaceLevelRow::level> mirror_race_level;

}  // namespace gameconfig
