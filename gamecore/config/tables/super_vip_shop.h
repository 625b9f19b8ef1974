// Daily discounts for VIP players.
#pragma once
#include "gamecore/config/table.h"

struct SuperVipShopRow {
  int goods_id;              // the key, sent in the request
  std::string_view item_id;  // reward cell of one entry
  std::string_view goods_name;
  int open_day;  // the day of the server on which it is sold
  int new_price;
  std::string_view itemDescPic;  // badge: the price in tenths of the usual one
  int currency;                  // as in shop2
  std::string_view remark;       // line beside the item
};

namespace gameconfig {

extern const Table<&SuperVipShopRow::goods_id> super_vip_shop;

}  // namespace gameconfig
