// What the mystery store of a festival can offer.
#pragma once
#include "gamecore/config/table.h"

struct MysteryShopRow {
  int goodsId;              // the key, sent in the request
  std::string_view itemId;  // reward cell of the offer
  std::string_view itemName;
  int price;
  std::string_view oldPrice;  // a number, or words
  int currency;               // as in shop2
  int refreshPrice;           // ingots for new offers at once; row 1 alone has it
};

namespace gameconfig {

extern const Table<&MysteryShopRow::goodsId> mystery_shop;

}  // namespace gameconfig
