// Groups that players are invited to.
#pragma once
#include "gamecore/config/table.h"

struct QqGroupsRow {
  int id;
  std::string_view reward;  // item id and count joined by a comma, the entries by |
};

namespace gameconfig {

extern const Table<&QqGroupsRow::id> qq_groups;

}  // namespace gameconfig
