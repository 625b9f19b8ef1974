/*
 * Carries a purchase from an event to the payment service. A handler sends either a test purchase
 * or an order request, and a sent request is also passed to Purchases::asked; the server's
 * m_payment_request_toc then leads to Purchases::pay. The feature also guards the opening of the
 * recharge window, and CheckController gathers from several models which tabs have something to
 * take.
 */
#include "gamecore/modules/commerce/recharge/recharge_controller.h"

#include "gamecore/common/common_events.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/manager/channel.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/commerce/recharge/recharge_events.h"
#include "gamecore/modules/commerce/recharge/recharge_model.h"
#include "gamecore/modules/commerce/recharge/views/recharge_view.h"
#include "gamecore/modules/commerce/recharge/vip_gift_model.h"
#include "gamecore/modules/commerce/recharge/vip_shop_model.h"
#include "gamecore/modules/commerce/yueka/yue_ka_model.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/platform/purchases.h"
#include "gamecore/proto/pay_rebate.h"
#include "gamecore/proto/payment.h"

namespace RechargeController {
namespace {

bool buysForTest() { return (GameGlobal.isWindows && GameGlobal.isDebug) || !Sdk::getCurSdk(); }

// Type 0 stands for a gold package here, while the cards pass their own vip_type.
void testBuy(int gold, int vip_type) {
  ProtoManager::send(m_payshop_testbuy_tos{gold, static_cast<std::uint8_t>(vip_type)});
}

void onBuyGold(GoldOrder order) {
  if (order.gold <= 0 || order.money_fen <= 0) return ui::showTip("充值金额不正确");
  buysForTest() ? testBuy(order.gold, 0) : m_payment_request_tos(order.money_fen, order.gold);
}

void onBuyCard(CardOrder order) {
  buysForTest() ? testBuy(order.gold, order.vip_type) : m_payment_vipcard_tos(order.vip_type, order.gold);
}

struct RechargeFeature : Feature {
  void init() override {
    using namespace EventType;
    listen(REQUEST_PAY_BUY_GOLD, onBuyGold);
    listen(REQUEST_PAY_BUY_VIPCARD, onBuyCard);
    // On Windows the server's order is received but no payment is started.
    on<m_payment_request_toc>([](auto& order) {
      if (!GameGlobal.isWindows) Purchases::pay(order);
    });
    on<m_payshop_list_toc>(
        [](auto& reply) { Dispatcher::dispatchEvent(M_QQGOLD_SHOP_LIST_TOC, reply.all_goods); });
    // A payment shows only through the state that the server pushes after it.
    on<m_payment_request_double_toc>([](auto&) {});
    on<m_pay_rebate_result_toc>([](auto&) {});
    on<m_payment_pay_result_toc>([](auto&) {});
    on<m_payshop_testbuy_toc>([](auto&) {});

    // The mayOpen check also acts: divertsToFirstRecharge() has already raised the event of the
    // other window when it returns true.
    window<RechargeView>(
        OPEN_CLOSE_RECHARGE_VIEW,
        {.sheets = {"allPlist/goldBuy.plist", "allPlist/yueka.plist", "allPlist/privilegeCard.plist",
                    "allPlist/gradeShop.plist"},
         .mayOpen = [](const OpenClose& how) { return !RechargeView::divertsToFirstRecharge(how.index); }});
    // Only the grade gift's state is stored from this event; the other tabs ask their models in
    // hasNotifyOnTab().
    listen(VIP_NOTIFY_RED_TIP, [](VipRedTip tip) {
      if (tip.index == RechargeTab::gradeGift) RechargeModel::getInstance().gradeGiftWaits = tip.hasTip >= 1;
    });
    hold(MainIcons::add("vip", {.isNotice = [] { return CheckController::hasNotify() > 0; }}));
  }
};
const FeatureOf<RechargeFeature> registered{"recharge"};

}  // namespace

// A table price of 6480 gives 64.8 yuan, or 6.48 dollars with the divisor of 1000.
double moneyOf(int money_fen) { return money_fen / (Channel::isSouthAsiaGooglePlatform() ? 1000.0 : 100.0); }

void buyGold(int money_fen, int gold) {
  Dispatcher::dispatchEvent(EventType::REQUEST_PAY_BUY_GOLD, {moneyOf(money_fen), gold});
}

void m_payment_request_tos(double amount, std::optional<int> gold) {
  // This runs before the ingots are derived: without `gold`, 10000 becomes 0.1 and therefore 10
  // ingots, while a given `gold` stays as it is.
  if (GameGlobal.isDebug && amount == 10000) amount = 0.1;  // lets developers try a real payment cheaply
  // Rounding matters because 0.29 * 100 comes out just under 29, and cutting it off would lose an
  // ingot.
  const int pay_gold = gold.value_or(static_cast<int>(std::lround(amount * 100)));
  // The server is sent only the ingots; the price goes to Purchases alone, and only if the request
  // was sent.
  if (ProtoManager::send(::m_payment_request_tos{.pay_gold = pay_gold}))
    Purchases::asked(pay_gold, {.money = amount});
}

void m_payment_vipcard_tos(int vip_type, int pay_gold) {
  // The card's price comes as yuan x 100, so 3000 gives 30. Any type other than zhiZun counts as
  // the gold month card.
  const Purchase card{
      .money = pay_gold / 100.0,
      .kind = vip_type == MonthCard::zhiZun ? Purchase::privilegeMonthCard : Purchase::goldMonthCard};
  if (ProtoManager::send(::m_payment_vipcard_tos{pay_gold, static_cast<std::uint8_t>(vip_type)}))
    Purchases::asked(pay_gold, card);
}

void requestGoldShopList() { ProtoManager::send(m_payshop_list_tos{}); }

void m_super_vip_info_toc(const ::m_super_vip_info_toc& record) {
  // The model is updated before the event, so that listeners who read VIPModel already find the
  // new record.
  VIPModel::getInstance().setVipInfo(record);
  Dispatcher::dispatchEvent(EventType::M_SUPER_VIP_INFO_TOC, record);
}

}  // namespace RechargeController

bool CheckController::hasNotifyOnTab(int tab) {
  switch (tab) {
    case RechargeTab::vip:
      return VIPModel::getInstance().checkHasNotify();
    case RechargeTab::zhiZunCard:
      return YueKaModel::getInstance().isZhiZunTeQuanNotify();
    case RechargeTab::yuanBaoCard:
      return YueKaModel::getInstance().isYuanBaoYueKaNotify();
    case RechargeTab::dailyDiscount:
      return VipShopModel::getInstance().checkHasNotify();
    case RechargeTab::gradeGift:
      return RechargeModel::getInstance().gradeGiftWaits;
    default:
      return false;
  }
}

int CheckController::hasNotify() {
  using namespace RechargeTab;
  // Each bool adds 0 or 1, so two waiting tabs give 2; the main icon's notice needs at least 1.
  return hasNotifyOnTab(vip) + hasNotifyOnTab(zhiZunCard) + hasNotifyOnTab(yuanBaoCard) +
         hasNotifyOnTab(gradeGift);
}
