// Sharing the game for a reward. The live game doesn't start this feature.
#include "gamecore/common/feature.h"
#include "gamecore/manager/helper.h"
#include "gamecore/modules/services/share/share_events.h"
#include "gamecore/modules/services/share/share_model.h"
#include "gamecore/modules/services/share/share_view.h"
#include "gamecore/proto/welfare.h"

namespace {

// While Dormant::awake is false, init() returns before registering the window or either reply
// handler.
struct ShareController : Feature {
  void init() override {
    if (!Dormant::awake) return;
    window<ShareView>(EventType::OPEN_CLOSE_SHARE_VIEW, {.sheets = {"allPlist/share.plist"}});
    // A count of 0 announces that the reward is still open, a count of 1 that it is gone.
    on<m_welfare_sdk_share_info_toc>(
        [](auto& reply) { ShareModel::getInstance().firstShareOpen.emit(reply.num <= 0); });
    // A reply that errorHandler() rejects emits nothing, so the reward text stays as it was.
    on<m_welfare_sdk_share_toc>([](auto& reply) {
      if (Helper::errorHandler(reply.err_code)) ShareModel::getInstance().firstShareOpen.emit(false);
    });
  }
};
const FeatureOf<ShareController> shareFeature{"share"};

}  // namespace
