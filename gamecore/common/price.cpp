/*
 * Reads prices from cells of the game data and weighs them against the gold and bound gold of
 * myRole.
 */
#include "gamecore/common/price.h"

#include "gamecore/config/cells.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/bound_gold_tip.h"

Price Price::of(std::string_view cell) {
  const auto numbers = gameconfig::numbers(cell);
  const std::size_t count = numbers.size();
  if (count < 2) return {};
  // Counted from the end: "2|{4,500}" gives multiple 2, money 4 and amount 500; "{4,50}" leaves
  // the multiple 0.
  return {count > 2 ? static_cast<int>(numbers[0]) : 0, static_cast<Money>(numbers[count - 2]),
          static_cast<int>(numbers[count - 1])};
}

bool Price::isCovered() const {
  return amount <= (money == Money::gold ? myRole.gold : money == Money::bgold ? myRole.gold_bind : 0);
}

bool Price::isPayable() const {
  // Added as double, so two large holdings can't overflow an integer.
  return money == Money::bgold ? amount <= double(myRole.gold) + myRole.gold_bind : isCovered();
}

Ref<ui::AlertView> ui::createPriceTip(Node& owner, const Price& price, std::function<void()> yes) {
  return price.money == Money::bgold && price.isCovered()
             ? createBoundGoldTip(owner, price.amount, std::move(yes))
             : createGoldTip(owner, price.amount, std::move(yes));
}
