// The family's demon hunt, by rebirth grade.
#pragma once
#include "gamecore/config/table.h"

struct FamilyKillevilRow {
  int grade_min;
  int grade_max;
  std::string_view itemshow;  // item ids joined by |
};

namespace gameconfig {

extern const Table<&FamilyKillevilRow::grade_min> family_killevil;

}  // namespace gameconfig
