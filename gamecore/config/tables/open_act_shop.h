// Daily packs of a new server's first weeks.
#pragma once
#include "gamecore/config/table.h"

struct OpenActShopRow {
  int goods_id;              // the key, sent in the request
  std::string_view item_id;  // reward cell of one entry
  std::string_view goods_name;
  int open_day, sale_num;  // the server day on which it is sold, and how many to a player
  int old_price, new_price;
  std::string_view itemDescPic;  // badge: the new price in tenths of the old one
  int currency;                  // as in shop2
  std::string_view remark;       // the window's description, taken from the first pack on sale
};

namespace gameconfig {

extern const Table<&OpenActShopRow::goods_id> open_act_shop;

}  // namespace gameconfig
