// What other features ask of the recharge windows. Paying begins with the events of recharge_events.h.
#pragma once
#include <optional>
#include "gamecore/proto/super_vip.h"
#include "gamecore/ui/names.h"

namespace RechargeController {

/// What a price of the tables is in the channel's money: yuan, or dollars on the South-Asian editions.
double moneyOf(int money_fen);
/// Raises REQUEST_PAY_BUY_GOLD for a package.
void buyGold(int money_fen, int gold);
/// Asks for an order. Without `gold` it is for 100 ingots a unit of money.
void m_payment_request_tos(double amount, std::optional<int> gold = {});
/// Stores the VIP record and announces it.
void m_super_vip_info_toc(const ::m_super_vip_info_toc& record);

}  // namespace RechargeController

namespace VIPController {

/// Buys the gift of a level.
void m_super_vip_request_tos(int level);

}  // namespace VIPController

namespace VipShopController {

/// A material of the divine furnace is missing: offers the daily discount if that sells it, else the ways to
/// the group of items `gainItemType`.
Ref<> showCollegeBuyTip(Node& owner, std::string_view name, int gainItemType);

}  // namespace VipShopController
