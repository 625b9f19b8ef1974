/*
 * Connects the recharge window, its request and the server's answer, but only while Dormant::awake
 * is set. The answer is passed on as an event, and a listener here stores it in the model, which
 * then notifies the view.
 */
#include "gamecore/common/feature.h"
#include "gamecore/manager/dormant.h"
#include "gamecore/modules/commerce/totalRecharge/total_recharge_events.h"
#include "gamecore/modules/commerce/totalRecharge/total_recharge_model.h"
#include "gamecore/modules/commerce/totalRecharge/total_recharge_view.h"

namespace {

struct TotalRechargeController : Feature {
  void init() override {
    using namespace EventType;
    // Leaving here means that no window, listener or message handler of this feature is
    // registered.
    if (!Dormant::awake) return;
    window<TotalRechargeView>(OPEN_CLOSE_TOTAL_RECHARGE_VIEW, {.sheets = {"allPlist/totalRecharge.plist"}});
    listen(REQUEST_TOTAL_RECHARGE_INFO, [] { ProtoManager::send(m_total_recharge_info_tos{}); });
    on<m_total_recharge_info_toc>(
        [](auto& record) { Dispatcher::dispatchEvent(TOTAL_RECHARGE_INFO_RETURN, record); });
    listen(TOTAL_RECHARGE_INFO_RETURN, [](const m_total_recharge_info_toc& record) {
      TotalRechargeModel::getInstance().updateTotalRecharge(record);
    });
  }
};
const FeatureOf<TotalRechargeController> registered{"totalRecharge"};

}  // namespace
