// What the VIP levels have of each privilege. A cell is 1|text or 2|picture.
#pragma once
#include "gamecore/config/table.h"

struct SuperVipInfoRow {
  int id;  // the key, and the line
  std::string_view vipName;
  gameconfig::Numbered<std::string_view, 10> vip;  // by level
};

namespace gameconfig {

extern const Table<&SuperVipInfoRow::id> superVipInfo;

}  // namespace gameconfig
