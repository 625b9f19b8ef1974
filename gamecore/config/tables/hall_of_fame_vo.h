// The stages of the hall of fame. It is closed at present.
#pragma once
#include "gamecore/config/lookup.h"

struct HallOfFameVoRow {
  int id;
  int arrayOrder;  // place on the ladder
  int level;
  gameconfig::Numbered<int, 3> mid;     // the boss by class
  gameconfig::Numbered<int, 3> force;   // recommended attack by class
  gameconfig::Numbered<int, 3> reward;  // items; 0 none
};

namespace gameconfig {

extern const Table<&HallOfFameVoRow::id> hallOfFameVO;

inline const RowBy<&HallOfFameVoRow::arrayOrder> hallOfFameVO2{hallOfFameVO};

}  // namespace gameconfig
