// A price in ingots: whether the player can pay it, and the question before he does.
//
//   const Price price = Price::of(row.muti_gold);
//   if (!price.isPayable()) return offerIngots();
//   ui::createPriceTip(*this, price, [] { DungeonController::requestReward(2); });
#pragma once
#include <functional>
#include <string_view>

#include "gamecore/common/money.h"
#include "gamecore/ui/alert_view.h"

struct Price {
  int multiple = 0;            // of the reward that it buys; 0: none is named
  Money money = Money::bgold;  // or free ingots
  int amount = 0;

  /// From a cell "{4,50}" or, with the multiple of the reward, "2|{4,500}".
  static Price of(std::string_view cell);
  /// Whether that very kind of money covers it; this colours the price.
  bool isCovered() const;
  /// Whether it can be paid; free ingots make up for bound ones.
  bool isPayable() const;
};

namespace ui {

/// Names bound ingots only where these suffice.
Ref<AlertView> createPriceTip(Node& owner, const Price&, std::function<void()> yes);

}  // namespace ui
