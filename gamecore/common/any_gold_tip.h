// The question before a price that takes bound ingots first and free ones for the rest.
#pragma once
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/bound_gold_tip.h"

namespace ui {

/// Names bound ingots only where these suffice.
inline Ref<AlertView> createAnyGoldTip(Node& owner, int price, std::function<void()> yes) {
  return price <= myRole.gold_bind ? createBoundGoldTip(owner, price, std::move(yes))
                                   : createGoldTip(owner, price, std::move(yes));
}

}  // namespace ui
