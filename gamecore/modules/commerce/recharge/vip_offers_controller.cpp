// What VIP players buy with ingots: level gifts, daily discounts and the privilege card.
#include "gamecore/common/feature.h"
#include "gamecore/common/link_view.h"
#include "gamecore/common/popups.h"
#include "gamecore/common/vip_alerts.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/helper.h"
#include "gamecore/modules/commerce/recharge/privilege_model.h"
#include "gamecore/modules/commerce/recharge/recharge_controller.h"
#include "gamecore/modules/commerce/recharge/views/vip_ke_fu_view.h"
#include "gamecore/modules/commerce/recharge/views/vip_ti_yan_end_view.h"
#include "gamecore/modules/commerce/recharge/vip_gift_model.h"
#include "gamecore/modules/commerce/recharge/vip_shop_model.h"
#include "gamecore/modules/commerce/vip/vip_events.h"

namespace {

// Serves two kinds of reply under one message. A report carries the state to store, unless its
// code says that there is no card; a claim that passes the error check sets the state to taken
// without reading it from the reply.
void onPrivilegeReward(const m_yueka_vip_daily_reward_toc& reply) {
  constexpr int report = 1, claim = 2, noCard = 7401;
  auto& state = PrivilegeModel::getInstance().vipDailyRewardState;
  if (reply.op_type == report && reply.err_code != noCard) state.setModel(reply.state);
  if (reply.op_type == claim && Helper::errorHandler(reply.err_code)) state.setModel(PrivilegeModel::taken);
}

struct VipOffersFeature : Feature {
  void init() override {
    on<m_yueka_vip_info_toc>(
        [](auto& record) { PrivilegeModel::getInstance().updatePrivilegeCardInfo(record); });
    // The purchase reply changes nothing here. It makes the client ask for the card again, and the
    // handler above stores the answer.
    on<m_yueka_vip_buy_toc>([](auto& reply) {
      if (Helper::errorHandler(reply.err_code)) PrivilegeCardController::m_yueka_vip_info_tos();
    });
    on<m_yueka_vip_daily_reward_toc>(onPrivilegeReward);

    // Only the gift levels are replaced; the stored VIP record stays as it was.
    on<m_super_vip_request_toc>([](auto& reply) { VIPModel::getInstance().initVipGifts(reply.level_gift); });
    PanelManager::addNamedView(VipTiYanEndView::name,
                               [](const std::any&) { return make<VipTiYanEndView>(); });
    on<m_super_vip_tiyan_end_toc>([](auto&) {
      // Run by showWhenFree rather than at once, so the sheet is loaded when the window is about
      // to open. Without the sheet the window isn't shown. The local handle lasts until showView
      // returns, and the view keeps one of its own.
      const auto tell = [] {
        if (const auto sheet = ui::addPlist(VipTiYanEndView::sheet))
          PanelManager::showView(VipTiYanEndView::name);
      };
      ui::showWhenFree(VipTiYanEndView::name, tell, {.urgency = ui::Urgency::offer});
    });

    // Asking on entry lets the list, and the red tip that setSaleList raises, be there before the
    // shop page is opened. That page asks again when it is built.
    onGameEnter(VipShopController::m_vip_shop_info_tos, 0);
    on<m_vip_shop_info_toc>([](auto& reply) { VipShopModel::getInstance().setSaleList(reply.sale_list); });

    window<VipKeFuView>(EventType::OPEN_CLOSE_VIP_KEFU_VIEW,
                        {.sheets = {"allPlist/vipKeFu.plist", "allPlist/firstRecharge.plist"}});
  }
};
// Ties the feature to "recharge"; nothing else here refers to VipOffersFeature, so its handlers
// depend on this object.
const FeatureOf<VipOffersFeature> vipOffersRegistered{"recharge"};

}  // namespace

// The leading :: in these senders picks the message type. Without it the name would find the
// method itself, which is called the same.
void VIPController::m_super_vip_request_tos(int level) {
  ProtoManager::send(::m_super_vip_request_tos{level});
}

void VipShopController::m_vip_shop_info_tos() { ProtoManager::send(::m_vip_shop_info_tos{}); }

void VipShopController::m_vip_shop_buy_tos(int goods_id) {
  ProtoManager::send(::m_vip_shop_buy_tos{goods_id, 1});
}

// Answers from the sale list as it stands: a name that is part of some goods' name opens the
// shop's alert, and any other the general view of ways to get an item. Until the first list
// arrives sells finds nothing, so the general view comes up. Its item id is fixed, and only the
// type follows the caller.
Ref<> VipShopController::showCollegeBuyTip(Node& owner, std::string_view name, int gainItemType) {
  if (VipShopModel::getInstance().sells(name)) return ui::createShenLuoAlertView(name);
  return ui::showNewGetWayView2(owner, {.itemId = 25112001, .itemType = gainItemType});
}

void PrivilegeCardController::m_yueka_vip_info_tos() { ProtoManager::send(::m_yueka_vip_info_tos{}); }

void PrivilegeCardController::m_yueka_vip_buy_tos(int tier) {
  ProtoManager::send(::m_yueka_vip_buy_tos{tier});
}
