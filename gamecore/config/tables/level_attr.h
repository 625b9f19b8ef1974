// What a level adds to a character. The server adds it.
#pragma once
#include "gamecore/config/table.h"

struct LevelAttrRow {
  int level;  // the key
};

namespace gameconfig {

extern const Table<&LevelAttrRow::level> levelAttr;

}  // namespace gameconfig
