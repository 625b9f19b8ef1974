/*
 * Gathers the recharge pages into one tabbed window. Three pages are built here with the window as
 * their parent; the others come through the events of their own features. The order of the pages
 * must match RechargeTab, because its numbers select a page and look up its red point.
 */
#include "gamecore/modules/commerce/recharge/views/recharge_view.h"

#include "gamecore/modules/activities/gradeShop/grade_shop_events.h"
#include "gamecore/modules/commerce/recharge/recharge_controller.h"
#include "gamecore/modules/commerce/recharge/recharge_events.h"
#include "gamecore/modules/commerce/recharge/recharge_model.h"
#include "gamecore/modules/commerce/recharge/views/gold_buy_view.h"
#include "gamecore/modules/commerce/recharge/views/vip_gift_view.h"
#include "gamecore/modules/commerce/recharge/views/vip_shop_view.h"
#include "gamecore/modules/commerce/rechargePacks/recharge_packs_events.h"
#include "gamecore/modules/commerce/yueka/yue_ka_events.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"

namespace {

// An index of 0 gives the gold tab, and 9 would give the last one, gradeGift.
int rechargeTabOf(int index) { return std::clamp<int>(index, RechargeTab::gold, RechargeTab::gradeGift); }

}  // namespace

RechargeView::RechargeView(const OpenClose& how) : BasePanel({.size = {1160, 684}, .title = "尊贵特权"}) {
  std::vector<ui::TabPages::Page> pages = {
      {"充值", [this] { return make<GoldBuyView>(*this); }},
      {"VIP", [this] { return make<VIPView>(*this); }},
      {"至尊月卡", ui::pageOf(EventType::OPEN_CLOSE_ZHIZUN_YUEKA_VIEW)},
      {"元宝月卡", ui::pageOf(EventType::OPEN_CLOSE_YUANBAO_YUEKA_VIEW)},
      {"每日折扣", [this] { return make<VipShopView>(*this); }},
      {"转生礼包", ui::pageOf(EventType::OPEN_CLOSE_GRADE_SHOP_VIEW)},
  };
  // Each lambda keeps its own copy of the number, so the first page asks for tab 1, the second for
  // tab 2.
  for (int tab = 1; auto& page : pages)
    page.redPoint = [tab = tab++] { return CheckController::hasNotifyOnTab(tab); };
  pages_ = form_.add(
      "pages", ui::newTabPages(
                   {.pages = std::move(pages), .selected = rechargeTabOf(how.index), .size = {1120, 560}}));
  listen(EventType::VIP_NOTIFY_RED_TIP, [this] { pages_->updateRedPoints(); });
}

void RechargeView::reopen(const OpenClose& how) {
  // The diversion is tried first, even for index 0. Without it, 0 leaves the player on the page
  // already open.
  if (divertsToFirstRecharge(how.index) || how.index == 0) return;
  if (rechargeTabOf(how.index) != pages_->getSelectedIndex()) pages_->select(rechargeTabOf(how.index));
}

bool RechargeView::divertsToFirstRecharge(int tab) {
  // Index 0 counts as the gold page here, while higher tabs stay reachable during the offer.
  if (tab > RechargeTab::gold || RechargeModel::getNowRechargeType().type != ActIconConstant::FIRST_RECHARGE)
    return false;
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_FIRST_RECHARGE_VIEW);
  return true;
}

void RechargeView::goGoldBuyView() { pages_->select(RechargeTab::gold); }

void RechargeView::goVipView() { pages_->select(RechargeTab::vip); }
