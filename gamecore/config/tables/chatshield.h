// How advertisers write.
#pragma once
#include "gamecore/config/table.h"

struct ChatshieldRow {
  int ID;
  int is_add;  // 0 a word, else characters that stand for digits and letters
  std::string_view word;
};

namespace gameconfig {

extern const Table<&ChatshieldRow::ID> chatshield;

}  // namespace gameconfig
