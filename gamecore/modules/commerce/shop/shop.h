// Buying from the game server's shops. All of them share one request and one reply, so a feature with a shop
// of its own registers for it:
//
//   hold(ShopController::routeItems(1011, [](const m_shop_items_toc& goods) { ... }));
//   ShopController::requestShopItems(1011);
//
// The replies of other shops are kept in ShopModel.
#pragma once
#include <functional>

#include "gamecore/proto/shop.h"
#include "gamecore/util/signal.h"

namespace ShopController {

/// Money, limits and levels are checked by the server. `isAutoUse` uses the goods at once.
void buyGoodsHandler(int shopId, int goodsId, int num, bool isDiscount = false, bool isAutoUse = false);
void requestShopItems(int shopId);
/// By the id of a record in ShopModel's sold goods.
void requestBuyBackGoods(int goodsId);

/// Hands a shop's goods to `work` instead of ShopModel, for as long as the subscription is held. Refusals are
/// shown to the player and not handed on; the amounts and times are as many as the goods.
Subscription routeItems(int shopId, std::function<void(const m_shop_items_toc&)> work);

}  // namespace ShopController
