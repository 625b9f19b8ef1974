// Values that a search of the market can filter by.
#pragma once
#include "gamecore/config/table.h"

struct MarketTypeVoRow {
  int ID;  // the key: 1 colour, 2 rebirth grade, 3 level
  std::string_view titleName;
  std::string_view types;  // joined by "|"
};

namespace gameconfig {

extern const Table<&MarketTypeVoRow::ID> marketTypeVO;

}  // namespace gameconfig
