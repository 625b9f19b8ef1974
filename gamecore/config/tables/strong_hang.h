// Ways to become stronger, for those whom a stage boss turned away.
#pragma once
#include "gamecore/config/table.h"

struct StrongHangRow {
  int id;
  std::string_view name;     // as in the list of what could be improved
  int type;                  // 0 always, 1 first recharge, 2 second recharge, 3 later
  std::string_view operate;  // link code and argument joined by |
  std::string_view icon;     // of the main screen's sheet
  std::string_view effect;   // "0" none
};

namespace gameconfig {

extern const Table<&StrongHangRow::id> strong_hang;

}  // namespace gameconfig
