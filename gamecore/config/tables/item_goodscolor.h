// The equipment kinds whose cells glow by quality in reward lists that ask for it.
#pragma once
#include "gamecore/config/table.h"

struct ItemGoodscolorRow {
  int kind;  // the key
};

namespace gameconfig {

extern const Table<&ItemGoodscolorRow::kind> item_goodscolor;

}  // namespace gameconfig
