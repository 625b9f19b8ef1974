// Grades of the advancement systems, each an item.
#pragma once
#include "gamecore/config/table.h"

struct Mount2Row {
  int id;    // the key: an item type
  int type;  // the system, by the position of its equipment
};

namespace gameconfig {
extern const Table<&Mount2Row::id> mount2;
}
