// Words that are starred however they are written: syllables, each after a #.
#pragma once
#include "gamecore/config/table.h"

struct PinyinfilterRow {
  int id;
  std::string_view name;
};

namespace gameconfig {

extern const Table<&PinyinfilterRow::id> pinyinfilter;

}  // namespace gameconfig
