// Ways to become stronger after a lost fight.
#pragma once
#include "gamecore/config/table.h"

struct StrongRow {
  int id;
  std::string_view desc;
  int type;                  // 0 always, 1 first recharge, 2 second recharge, 3 later
  std::string_view operate;  // link code and argument joined by |
  std::string_view icon;     // a picture without its #
};

namespace gameconfig {

extern const Table<&StrongRow::id> strong;

}  // namespace gameconfig
