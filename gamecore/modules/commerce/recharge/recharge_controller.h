// Paying with real money, and buying what VIP levels offer. The client never takes money itself: it asks the
// game server for an order and hands that to the channel's payment service. Features raise the events of
// recharge_events.h.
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
void m_payment_vipcard_tos(int vip_type, int pay_gold);
void requestGoldShopList();
/// Stores the VIP record and announces it.
void m_super_vip_info_toc(const ::m_super_vip_info_toc& record);

}  // namespace RechargeController

namespace VIPController {
/// Buys the gift of a level.
void m_super_vip_request_tos(int level);
}  // namespace VIPController

namespace VipShopController {
void m_vip_shop_info_tos();
void m_vip_shop_buy_tos(int goods_id);
/// A material of the divine furnace is missing: offers the daily discount if that sells it, else the ways to
/// the group of items `gainItemType`.
Ref<> showCollegeBuyTip(Node& owner, std::string_view name, int gainItemType);
}  // namespace VipShopController

namespace PrivilegeCardController {
void m_yueka_vip_info_tos();
void m_yueka_vip_buy_tos(int tier = 1);
}  // namespace PrivilegeCardController

namespace CheckController {
/// Whether a tab of the recharge window has something to take.
bool hasNotifyOnTab(int tab);
/// How many have, the daily discounts aside.
int hasNotify();
}  // namespace CheckController
