// When systems open that wait for a rebirth grade and a day.
#pragma once
#include "gamecore/config/table.h"

struct FunctionopendayRow {
  int xuhao;       // the key
  int xitong;      // the system: 1 the deify suit
  int zhuansheng;  // rebirth grade
  int days;        // since the server opened
};

namespace gameconfig {

extern const Table<&FunctionopendayRow::xuhao> functionopenday;

}  // namespace gameconfig
