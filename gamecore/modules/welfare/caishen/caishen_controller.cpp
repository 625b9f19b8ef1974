/*
 * Connects the daily prayers to server messages and game events. Entering the game, zero time, a
 * VIP level change and some refusals ask for the state anew; its reply fills the model, redraws
 * the altars through changed and renews the red points. A successful prayer reply only goes out
 * through answered, so the counters move only with the next info message.
 */
#include "gamecore/common/feature.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/helper.h"
#include "gamecore/modules/opening/openServerGift/open_server_gift_model.h"
#include "gamecore/modules/services/systemGlobal/common_error.h"
#include "gamecore/modules/welfare/caishen/caishen_events.h"
#include "gamecore/modules/welfare/caishen/caishen_model.h"
#include "gamecore/modules/welfare/caishen/caishen_view.h"
#include "gamecore/modules/welfare/onlineReward/online_reward_events.h"
#include "gamecore/stores/role_events.h"

namespace {

void requestPrayers() {
  if (GameGlobal.alreadyEnterGame) CaishenModel::getInstance().request();
}

struct CaishenController : Feature {
  void init() override {
    using namespace EventType;
    window<CaishenView>(OPEN_CLOSE_CAISHEN_VIEW_NEW, {.sheets = {"allPlist/qidao.plist"}});
    // Opens no window itself: the caller's tag goes on to the online reward view, with the qidao
    // type.
    listen(OPEN_CLOSE_CAISHEN_VIEW, [](const OpenClose& how) {
      Dispatcher::dispatchEvent(OPEN_CLOSE_ONLINEREWARD_VIEW,
                                {.tag = how.tag, .type = GameConstants::onlineRewardType::qidao});
    });
    onGameEnter(requestPrayers);
    listen(SYSTEM_ZERO_TIME, requestPrayers);
    listen(ROLE_SUPER_VIP_LEVEL_CHANGE, requestPrayers);
    // The refused request may have been a prayer, which must not stay marked as asked for.
    listen(SERVER_REFUSED, [] {
      if (!CaishenModel::getInstance().asked.empty()) requestPrayers();
    });

    on<m_caishen_info_toc>([](const auto& reply) {
      CaishenModel::getInstance().qiDaoInfor = reply;
      CaishenModel::getInstance().changed.emit();
      Dispatcher::dispatchEvent(REFRESH_MAINICON_RED_NOTICES, "caishen");
      OpenServerGiftModel::updateOnlineRewardRedPoint();
    });
    on<m_caishen_fetch_toc>([](const auto& reply) {
      // A failed prayer asks for the state again, which also clears asked, so the same prayer can
      // be sent once more.
      if (!Helper::errorHandler(reply.err_code)) return CaishenModel::getInstance().request();
      CaishenModel::getInstance().answered.emit(reply);
    });
  }
};
const FeatureOf<CaishenController> registered{"caishen"};

}  // namespace
