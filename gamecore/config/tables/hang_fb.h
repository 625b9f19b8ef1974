// The idle stages.
#pragma once
#include "gamecore/config/table.h"

struct HangFbRow {
  int id;
  int map_id;
  int need_kill_num;
  std::string_view monster;  // "[type id]"
  int money;                 // per five minutes
  int show_exp;              // per hour
};

namespace gameconfig {

extern const Table<&HangFbRow::id> hang_fb;

}  // namespace gameconfig
