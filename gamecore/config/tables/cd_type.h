// Cooldowns that a group of items shares.
#pragma once
#include "gamecore/config/table.h"

struct CdTypeRow {
  int type;  // the key, as in the items' useCD
  int cd;    // milliseconds
};

namespace gameconfig {

extern const Table<&CdTypeRow::type> cdType;

}  // namespace gameconfig
