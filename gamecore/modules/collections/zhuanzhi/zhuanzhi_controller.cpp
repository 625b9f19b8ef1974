/*
 * Completes a class transfer: both the server's success message and a game entry with the awaited
 * class lead to beginAsNewClass(), which closes two windows, plays an effect and restarts the app.
 * The model's awaited fields decide whether either counts. Cooldown replies are passed on through
 * the model's signal.
 */
#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/common_events.h"
#include "gamecore/common/feature.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/collections/zhuanzhi/zhuanzhi_events.h"
#include "gamecore/modules/collections/zhuanzhi/zhuanzhi_model.h"
#include "gamecore/modules/collections/zhuanzhi/zhuanzhi_view.h"
#include "gamecore/platform/device.h"
#include "gamecore/proto/role2.h"
#include "gamecore/stores/my_role.h"

namespace {

void beginAsNewClass() {
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_BAG_VIEW, {.tag = OpenClose::close});
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_ZHUANZHI_VIEW, {.tag = OpenClose::close});
  // What the client knows of skills, fighting and looks belongs to the old class: it starts anew.
  const Vec2 middle = ui::pointIn(*LayerManager::uiLayer, {0.5f, 0.5f});
  // The restart hangs on the end of the effect, so the effect sits on the UI layer and not in a
  // window just closed.
  AnimationManager::showEffect("zhuanzhichenggong", "zhuanzhichenggong", *LayerManager::uiLayer, middle,
                               {.loop = false, .z = 10086, .timeoutCallBack = [] { device().rebootApp(); }});
}

void succTransferCareer(const m_role2_tranf_career_toc&) {
  // Reading the deadline also clears it, so one request admits one success. With a deadline of
  // 1060, an answer at 1060 passes and one at 1061 is only logged.
  if (GameGlobal.serverTime > std::exchange(ZhuanZhiModel::getInstance().awaitedUntil, 0))
    return Log::warn("zhuanzhi", "a class transfer that the player did not ask for");
  beginAsNewClass();
}

/// The answer is lost with the line, but not the new class.
void findNewClass() {
  // Cleared on the first entry, match or not. The resting value 0 equals none of the classes 1 to
  // 3.
  if (myRole.category == std::exchange(ZhuanZhiModel::getInstance().awaitedClass, 0)) beginAsNewClass();
}

struct ZhuanZhiController : Feature {
  void init() override {
    window<ZhuanZhiView>(EventType::OPEN_CLOSE_ZHUANZHI_VIEW, {.sheets = {"allPlist/zhuanzhi.plist"}});
    on<m_role2_tranf_career_info_toc>(
        [](const auto& reply) { ZhuanZhiModel::getInstance().coolDown.emit(reply.cool_cd); });
    on<m_role2_tranf_career_toc>(succTransferCareer);
    onGameEnter(findNewClass, 0);
  }
};
const FeatureOf<ZhuanZhiController> transferFeature{"zhuanzhi"};

}  // namespace
