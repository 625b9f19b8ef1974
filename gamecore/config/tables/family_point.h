// What the family's souls bring everybody.
#pragma once
#include "gamecore/config/table.h"

struct FamilyPointRow {
  int id;
  int needPoint;
  int reward;  // a gift pack
};

namespace gameconfig {

extern const Table<&FamilyPointRow::id> family_point;

}  // namespace gameconfig
