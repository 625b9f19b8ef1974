// The books of collection cards.
#pragma once
#include "gamecore/config/table.h"

struct TujianTypeRow {
  int type;  // the key
  std::string_view name;
  std::string_view suit_name;
  std::string_view suit_name_png;  // picture of the set's title
};

namespace gameconfig {

extern const Table<&TujianTypeRow::type> tujian_type;

}  // namespace gameconfig
