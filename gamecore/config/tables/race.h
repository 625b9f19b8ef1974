// The races and what their places give.
#pragma once
#include "gamecore/config/table.h"

struct RaceRow {
  int serialNo;
  int activity_id;        // the race
  int rank;               // the last place of its band
  std::string_view num1;  // item id and count joined by |
  std::string_view num2;
};

namespace gameconfig {

extern const Table<&RaceRow::serialNo> race;

}  // namespace gameconfig
