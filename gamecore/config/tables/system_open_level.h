// What opens each feature. 0 asks for nothing.
#pragma once
#include "gamecore/config/lookup.h"

struct SystemOpenLevelRow {
  int id;
  std::string_view systemName;
  std::string_view macro;
  int openLevel;
  int openGrade;
  int openDays;   // server day
  int round;      // idle stage
  int shenqi_id;  // artifact
};

namespace gameconfig {

extern const Table<&SystemOpenLevelRow::id> systemOpenLevel;

inline const RowBy<&SystemOpenLevelRow::macro> systemOpenLevel2{systemOpenLevel};

}  // namespace gameconfig
