// Settings of the class transfer, in the row 10.
#pragma once
#include "gamecore/config/table.h"

struct ZhuanzhiRow {
  int jingjie;                     // the key: the rebirth grade that it needs
  int cd;                          // seconds until the next transfer
  int item;                        // what a transfer costs
  std::string_view weapon, armor;  // looks of the preview, one a class
};

namespace gameconfig {

extern const Table<&ZhuanzhiRow::jingjie> zhuanzhi;

}  // namespace gameconfig
