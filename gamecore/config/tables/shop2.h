// The goods that the game server sells in its shops, one row an offer.
#pragma once
#include "gamecore/config/lookup.h"

struct Shop2Row {
  int goodsId;                 // the key, sent in a purchase request
  int typeId;                  // the item that is sold
  int shopId;                  // 1002, 1003 and 1005 main shop, 2001 quick buy, 3001 and 3002 carry shop
  bool isBind;                 // the goods come bound
  int currency;                // 1 coins, 2 ingots, 3 bound coins, 4 and 5 bound ingots
  int price;                   // of one, before discount
  int discount;                // the percentage of the price that is paid
  std::string_view timeLimit;  // "0" always, else kind|value over the days since the server opened
  int totalNum;                // most that one purchase in the main shop may take
  std::string_view goodName;   // the offer's name, which may differ from the item's
  int labelType;          // in shop 2001 the furnace slot type whose quick-buy list shows the offer, else 0
  int tabOrder;           // place within the shop, rising
  std::string_view desc;  // rich text under the offer in the main shop; "0" none
};

namespace gameconfig {

extern const Table<&Shop2Row::goodsId> shop2;

inline const ListBy<&Shop2Row::shopId> shopIds{shop2, {.order = ascending<&Shop2Row::tabOrder>}};
/// Offers of the carry shop by item.
inline const RowBy<&Shop2Row::typeId> shop4{
    shop2, {.where = [](const Shop2Row& row) { return row.shopId == 3001 || row.shopId == 3002; }}};
/// Offers of the quick-buy shop by item.
inline const RowBy<&Shop2Row::typeId> quickbuyshop2{
    shop2, {.where = [](const Shop2Row& row) { return row.shopId == 2001; }}};

/// What so many pieces cost together, discount included; a broken coin counts as a whole one.
constexpr std::int64_t priceOf(const Shop2Row& offer, int count = 1) {
  return (std::int64_t{offer.price} * offer.discount * count + 99) / 100;
}

/// Whether the shop lists the offer on a day, counted from the server's opening.
bool isListed(const Shop2Row& offer, int day, bool merged);

}  // namespace gameconfig
