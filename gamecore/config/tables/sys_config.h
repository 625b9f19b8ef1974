// What players may set for each character.
#pragma once
#include "gamecore/config/lookup.h"

struct SysConfigRow {
  int id;  // on the wire
  std::string_view macro;
  int default_;
};

namespace gameconfig {

extern const Table<&SysConfigRow::id> sysConfig;

inline const RowBy<&SysConfigRow::macro> settingByName{sysConfig};

}  // namespace gameconfig
