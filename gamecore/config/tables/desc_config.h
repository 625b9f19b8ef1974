// Rule texts shown line by line.
#pragma once
#include "gamecore/config/table.h"

struct DescConfigRow {
  std::string_view key;
  std::string_view content;  // the text of a line; in a head row what the keys of its lines begin with
};

namespace gameconfig {

extern const Table<&DescConfigRow::key> desc_config;

}  // namespace gameconfig
