// Items that stand ready in a setting slot.
#pragma once
#include "gamecore/config/lookup.h"

struct Setting1Row {
  int id;   // the key
  int pos;  // the slot
  int itemId;
};

namespace gameconfig {

extern const Table<&Setting1Row::id> setting1Rows;

inline const ListBy<&Setting1Row::pos> setting1{setting1Rows};

}  // namespace gameconfig
