// The currencies of the shop tables, and goods that are sold bound.
#pragma once
#include "practice/deeds.h"
#include "practice/items.h"
#include "practice/wealth.h"

namespace practice {

/// 1 coins, 2 ingots, 3 bound coins, 4 and 5 bound ingots. Coins make up for missing bound ones; ingots
/// don't.
inline Thing shopMoney(int currency, std::int64_t amount) {
  if (currency == 1) return silver(amount);
  if (currency == 2) return gold(amount);
  return currency == 3 ? anySilver(amount) : boundGold(amount);
}

/// As `trade`, for goods that the table calls bound.
inline void tradeBound(Player& player, const Things& cost, const Thing& goods) {
  if (goods.kind != Thing::Kind::item) return trade(player, cost, {goods});
  const std::int64_t records = stacks(goods.id) ? 1 : goods.num;
  require(stackFor(player, goods.id, true) || records <= freePlaces(player), Error::bagFull);
  pay(player, cost);
  for (std::int64_t i = 0; i < records; ++i) {
    p_goods piece = newItem(player, goods.id, goods.num / records);
    piece.bind = true;
    deliver(player, std::move(piece));
  }
  did(player, Deeds::gainedItem, goods.num, goods.id);
}

}  // namespace practice
