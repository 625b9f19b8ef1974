// Categories of the player market.
#pragma once
#include "gamecore/config/table.h"

struct MarketRow {
  int Type;  // the key, sent in a search
  std::string_view titleName;
};

namespace gameconfig {

extern const Table<&MarketRow::Type> market;

}  // namespace gameconfig
