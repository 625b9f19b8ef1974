// Paying with real money, and buying what VIP levels offer. The client never takes money itself: it asks the
// game server for an order and hands that to the channel's payment service. Features raise the events of
// recharge_events.h.
#pragma once
#include <optional>
#include "gamecore/modules/commerce/recharge/recharge.h"

#include "gamecore/proto/super_vip.h"
#include "gamecore/ui/names.h"

namespace RechargeController {

void m_payment_vipcard_tos(int vip_type, int pay_gold);
void requestGoldShopList();

}  // namespace RechargeController

namespace VipShopController {
void m_vip_shop_info_tos();
void m_vip_shop_buy_tos(int goods_id);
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
