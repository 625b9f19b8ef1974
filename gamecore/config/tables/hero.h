// When the two hero slots open.
#pragma once
#include "gamecore/config/table.h"

struct HeroRow {
  int seq;                  // the key
  int open_grade;           // rebirth grade
  int open_vip, min_grade;  // or a VIP level together with a lower grade
  int need_shenqi;          // the artifact that opens it instead, 0 none
};

namespace gameconfig {

extern const Table<&HeroRow::seq> hero;

}  // namespace gameconfig
