// Steps of the furnace, each an item.
#pragma once
#include "gamecore/config/lookup.h"

struct SchoolRow {
  int id;    // the key: an item type
  int type;  // the slot of the furnace: 601 to 610
  std::string_view name;
  int level;
  int star;
  int need_exp;  // to reach it
};

namespace gameconfig {

extern const Table<&SchoolRow::id> school;

inline const RowBy<&SchoolRow::type, &SchoolRow::level, &SchoolRow::star> schoolSteps{school};

}  // namespace gameconfig
