// Settings of the runes, one a row: fuwen_type_<kind>, item_id_<item>, fuwen_<kind> and shenqi.
#pragma once
#include "gamecore/config/table.h"

struct FuwenEtcRow {
  std::string_view key;      // the key
  std::string_view value;    // always a number
  std::string_view comment;  // the attribute's label, in the rows fuwen_type_<kind>
};

namespace gameconfig {

extern const Table<&FuwenEtcRow::key> fuwen_etc;

}  // namespace gameconfig
