// The ways up on the floors of the climbing tower.
#pragma once
#include "gamecore/config/table.h"

struct CrossClimbPointRow {
  int id;
  int x;
  int y;
};

namespace gameconfig {

extern const Table<&CrossClimbPointRow::id> crossClimbPoint;

}  // namespace gameconfig
