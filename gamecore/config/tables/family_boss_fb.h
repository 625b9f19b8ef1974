// The floors of the family bosses.
#pragma once
#include "gamecore/config/table.h"

struct FamilyBossFbRow {
  int map_id;
  std::string_view rewards;  // see braces: item id, count and 1 when bound; "0" none
  std::string_view path;     // the way on: see tiles
};

namespace gameconfig {

extern const Table<&FamilyBossFbRow::map_id> family_boss_fb;

}  // namespace gameconfig
