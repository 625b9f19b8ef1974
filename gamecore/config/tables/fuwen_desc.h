// Names of the rune sets.
#pragma once
#include "gamecore/config/table.h"

struct FuwenDescRow {
  int suit_level;  // the key: the tier of the runes
  std::string_view suit_name;
};

namespace gameconfig {

extern const Table<&FuwenDescRow::suit_level> fuwen_desc;

}  // namespace gameconfig
