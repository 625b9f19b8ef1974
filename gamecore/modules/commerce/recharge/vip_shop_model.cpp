/*
 * Filters, sorts and stores the sale list, then tells the red tip and the open page. Both read the
 * stored list, so it must be in place before either is told.
 */
#include "gamecore/modules/commerce/recharge/vip_shop_model.h"

#include "gamecore/log/log.h"
#include "gamecore/modules/commerce/recharge/recharge_events.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"

void VipShopModel::setSaleList(std::vector<p_shop> list) {
  if (std::erase_if(list, [](const p_shop& sale) { return !getGoodConfigByGoodsId(sale.goods_id); }) > 0)
    Log::warn("recharge", "a daily discount has no row");
  // False sorts before true: ids 7, 9 and 3 with 0, 2 and 1 purchases left come out as 3, 9, 7.
  std::ranges::sort(list, {},
                    [](const p_shop& sale) { return std::pair(sale.buy_times <= 0, sale.goods_id); });
  saleList_ = std::move(list);
  Dispatcher::dispatchEvent(EventType::VIP_NOTIFY_RED_TIP, {RechargeTab::dailyDiscount, checkHasNotify()});
  saleListChanged.emit();
}

bool VipShopModel::checkHasNotify() const {
  return std::ranges::any_of(saleList_, [](const p_shop& sale) { return sale.buy_times > 0; });
}

bool VipShopModel::sells(std::string_view name) const {
  return std::ranges::any_of(saleList_, [&](const p_shop& sale) {
    // Relies on setSaleList having dropped goods without a row.
    return getGoodConfigByGoodsId(sale.goods_id)->goods_name.find(name) != std::string_view::npos;
  });
}
