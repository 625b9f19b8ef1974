// What the limited-time store of a festival can offer.
#pragma once
#include "gamecore/config/table.h"

struct XianshiShopRow {
  int goodsId;  // the key, sent in the request
  int itemId;   // an item type
  int type;     // the set that it belongs to, 1 or 2
  std::string_view itemName;
  int price;
  int currency;               // as in shop2
  std::string_view describe;  // what the pack holds
  int itemNum;                // how many things the pack holds, drawn on the item
};

namespace gameconfig {

extern const Table<&XianshiShopRow::goodsId> xianshi_shop;

}  // namespace gameconfig
