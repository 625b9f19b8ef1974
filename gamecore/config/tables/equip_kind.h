// Kinds of equipment.
#pragma once
#include "gamecore/config/table.h"

struct EquipKindRow {
  int kind;  // the key
  std::string_view name;
  int enable;  // 1: compared with the piece worn
};

namespace gameconfig {

extern const Table<&EquipKindRow::kind> equipKind;

}  // namespace gameconfig
