// Words that the chat stars out.
#pragma once
#include "gamecore/config/table.h"

struct ChatfilterRow {
  int id;
  std::string_view name;
};

namespace gameconfig {

extern const Table<&ChatfilterRow::id> chatfilter;

}  // namespace gameconfig
