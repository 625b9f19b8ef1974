// Names of the scores that the server keeps for a character.
#pragma once
#include "gamecore/config/table.h"

struct ScoreNameRow {
  int scoreId;  // the key
  std::string_view name;
  std::string_view categoryName;  // "", or the names for the three classes, joined by "|"
};

namespace gameconfig {

extern const Table<&ScoreNameRow::scoreId> scoreName;

}  // namespace gameconfig
