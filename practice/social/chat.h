// What is said to everybody with an item of a player's.
#pragma once
#include "practice/rules.h"

namespace practice {

/// By its number in `showOff`. Whoever touches the item's name sees the piece as it is now.
void showOffGoods(Player& owner, int showOff, const p_goods&);

}  // namespace practice
