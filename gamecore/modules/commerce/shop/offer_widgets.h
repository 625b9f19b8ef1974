// The pieces from which the shops, the exchanges and the market build their offers.
#pragma once
#include "gamecore/common/goods_item.h"
#include "gamecore/common/money.h"
#include "gamecore/ui/ui.h"

namespace OfferWidgets {

/// By a currency of the shop tables; 5 is bound ingots too.
constexpr Money moneyOf(int currency) { return static_cast<Money>(std::clamp(currency, 1, 4)); }

/// The item's name, underlined; a touch opens its tip.
Own<Node> newLink(Node& owner, int typeId, std::optional<Color> color = {});
/// 80 x 80; a touch opens the tip. A count of 0 is not shown.
Own<GoodsItem> newCell(int typeId, double num = 0, bool bind = false);

/// The recharge window; 0: its gold page, or the first-recharge offer while that runs.
void openRecharge(int tab = 0);

}  // namespace OfferWidgets
