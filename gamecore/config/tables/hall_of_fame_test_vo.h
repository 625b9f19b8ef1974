// What each stage of the hall of fame asks of the player, and ways to become stronger.
#pragma once
#include "gamecore/config/table.h"

struct HallOfFameTestVoRow {
  int id;
  gameconfig::Numbered<std::string_view, 10> test;  // conditions, "0" ends them: see conditionFor
  gameconfig::Numbered<int, 4> icon;                // ways to become stronger
};

namespace gameconfig {

extern const Table<&HallOfFameTestVoRow::id> hallOfFameTestVO;

}  // namespace gameconfig
