// Hints of the loading screen.
#pragma once
#include "gamecore/config/table.h"

struct TipsRow {
  int id;
  std::string_view s_tips;
};

namespace gameconfig {

extern const Table<&TipsRow::id> tips;

}  // namespace gameconfig
