// The grades of prisoners to escort, and what an escort pays.
#pragma once
#include "gamecore/config/lookup.h"

struct YasongRow {
  int level;      // 1 to 5
  int monsterID;  // the server names the prisoner by it
  std::string_view monsterName;
  std::string_view succ_gift_item1;  // item id and count joined by |
  std::string_view succ_gift_item2;
  int succ_gift_shengwang;  // prestige
  int gift_rob_silver;
  int fail_gift_exp;
  int fail_gift_silver;
  int fail_gift_shengwang;
};

namespace gameconfig {

extern const Table<&YasongRow::level> yasong;

inline const RowBy<&YasongRow::monsterID> yasongByMonster{yasong};

}  // namespace gameconfig
