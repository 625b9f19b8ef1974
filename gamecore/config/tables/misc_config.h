// Settings that client and server share.
#pragma once
#include "gamecore/config/table.h"

struct MiscConfigRow {
  std::string_view key;
  std::string_view value;  // a number, a list in braces or a name
};

namespace gameconfig {

extern const Table<&MiscConfigRow::key> misc_config;

}  // namespace gameconfig
