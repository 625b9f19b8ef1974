// Asks for the VIP record and the channel's contacts, and opens the windows that show them.
#include "gamecore/common/feature.h"
#include "gamecore/common/support.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/modules/commerce/recharge/recharge.h"
#include "gamecore/modules/commerce/vip/earlier_vip_views.h"
#include "gamecore/modules/commerce/vip/super_vip_view.h"
#include "gamecore/modules/commerce/vip/vip_events.h"
#include "gamecore/modules/commerce/vip/vip_model.h"
#include "gamecore/modules/commerce/vip/vip_new_view.h"
#include "gamecore/modules/commerce/vip/vip_te_quan_view.h"

namespace {

// Holds no state of its own: replies go on to the model, the recharge controller and DataGlobal,
// which the windows read.
struct VipController : Feature {
  void init() override {
    using namespace EventType;
    // Both requests go out on entering the game, so the contacts can be there before a player asks
    // for the service window.
    onGameEnter(
        [] {
          ProtoManager::send(m_super_vip_info_tos{});
          ProtoManager::send(m_get_frechangeinfo_tos{});
        },
        0);
    listen(REQUEST_SUPER_VIP_INFO, [] { ProtoManager::send(m_super_vip_info_tos{}); });
    // GET_SUPER_VIP_INFO is sent last, because a listener may read total_charge or the recharge
    // data as soon as it arrives. Moving it up would show such a listener the previous values.
    on<m_super_vip_info_toc>([](auto& record) {
      DataGlobal.total_charge = record.total_charge;
      RechargeController::m_super_vip_info_toc(record);
      Dispatcher::dispatchEvent(GET_SUPER_VIP_INFO);
    });
    on<m_get_frechangeinfo_toc>([](auto& record) { VipModel::getInstance().setFrechangeInfo(record); });
    // The port reads the model at each call, so a caller gets the latest reply; before the first
    // one it gets the fields of an empty record.
    supportPorts.getFrechangeInfo = [] {
      const m_get_frechangeinfo_toc& record = VipModel::getInstance().getFrechangeInfo();
      return GameUtil::ServiceContacts{record.qq, record.group_qq, record.vip_qq};
    };

    window<VipNewView>(OPEN_CLOSE_VIP_VIEW, {.sheets = {"allPlist/vip.plist", "allPlist/vipjiezhi.plist"}});
    window<VipTeQuanView>(OPEN_CLOSE_VIP_TEQUAN_VIEW, {.sheets = {"allPlist/vipTeQuan.plist"}});
    // mayOpen refuses this window until setFrechangeInfo has run once, since there would be no
    // contacts to show.
    window<SuperVipView>(OPEN_SUPER_VIP_VIEW, {.sheets = {"allPlist/superVip.plist"}, .mayOpen = [](auto&) {
                                                 return VipModel::getInstance().isFrechangeInfoValid();
                                               }});
    window<VipView>(OPEN_CLOSE_VIP_LEVELS_VIEW, {.dormant = true});
    window<VipIosView>(OPEN_CLOSE_VIP_IOS_VIEW, {.dormant = true});
    window<VipIosShowDescView>(OPEN_CLOSE_VIP_IOS_SHOWDESC_VIEW, {.dormant = true});
  }
};
const FeatureOf<VipController> registered{"vip"};

}  // namespace
