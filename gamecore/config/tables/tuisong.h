// The speech bubbles of the main screen.
#pragma once
#include "gamecore/config/table.h"

struct TuisongRow {
  int id;                 // 1000 and the activity's id for activities
  int kind;               // size
  int to;                 // side of the button
  std::string_view desc;  // rich text; "bossName" stands for the boss
};

namespace gameconfig {

extern const Table<&TuisongRow::id> tuisong;

}  // namespace gameconfig
