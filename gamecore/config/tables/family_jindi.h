// The forbidden land, by how far the party got.
#pragma once
#include "gamecore/config/table.h"

struct FamilyJindiRow {
  int state;
  std::string_view walk_path;  // the boss: see tiles
  std::string_view boss_name;
  std::string_view desc;  // rich text; "0" none
};

namespace gameconfig {

extern const Table<&FamilyJindiRow::state> family_jindi;

}  // namespace gameconfig
