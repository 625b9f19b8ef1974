// The currencies of the shop tables.
#pragma once
#include "practice/wealth.h"

namespace practice {

/// 1 coins, 2 ingots, 3 bound coins, 4 and 5 bound ingots. Coins make up for missing bound ones; ingots
/// don't.
inline Thing shopMoney(int currency, std::int64_t amount) {
  if (currency == 1) return silver(amount);
  if (currency == 2) return gold(amount);
  return currency == 3 ? anySilver(amount) : boundGold(amount);
}

}  // namespace practice
