// Character levels.
#pragma once
#include "gamecore/config/table.h"

struct LevelVoRow {
  int level;                  // the key
  std::int64_t exp;           // from this level to the next
  int exchange_grade_xiuwei;  // cultivation for trading the level
  int exchange_soul;          // soul points for trading the level
};

namespace gameconfig {

extern const Table<&LevelVoRow::level> levelVO;

}  // namespace gameconfig
