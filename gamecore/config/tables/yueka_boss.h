// The boss of the month cards, by rebirth grade. A row also serves the grade above it.
#pragma once
#include "gamecore/config/table.h"

struct YuekaBossRow {
  int grade;
  std::string_view boss_id;  // a monster for each tier of card, joined by |
};

namespace gameconfig {
extern const Table<&YuekaBossRow::grade> yueka_boss;
}
