/*
 * Sends the requests of the offline hang and feeds the server's answers into GuaJiModel, whose
 * signals then redraw the window. A start request locks further ones until its reply or a time
 * limit; the reply sets the map and lifts the lock. The reply to a stop clears the map and closes
 * the window if that was asked for. While the feature is dormant, only the buffs and the pills in
 * the bag are followed.
 */
#include "gamecore/common/feature.h"
#include "gamecore/common/popups.h"
#include "gamecore/common/travel_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/modules/idle/guaji/guaji_events.h"
#include "gamecore/modules/idle/guaji/guaji_view.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/elements_manager.h"
#include "gamecore/stores/bag_model.h"
#include "native/map_cell_service.h"

void GuaJiController::m_offline_hang_start_tos(Node& owner, int mapId) {
  GuaJiModel& model = GuaJiModel::getInstance();
  // The lock ends by itself if no reply comes: a request at 1000 sets it to 1005, so one at 1004
  // is dropped and one at 1005 goes out.
  if (GameGlobal.serverTime < model.startLockedUntil) return;
  const MapCell me = ElementsManager::getMyPlayer().lastCell;
  if (!MapCellService::getInstance().isSomeArea(me.tx, me.ty, MapArea::safe)) {
    ui::createAlertView(
        owner, {.desc = "是否回到主城开启安全挂机？",
                .btns = {{"取消"}, {"确定", [] { ProtoManager::send(m_offline_hang_go_home_tos{}); }}},
                .size = {330, 226}});
    // The lock is not set on this way out, so the player can try again at once.
    return;
  }
  model.startLockedUntil = GameGlobal.serverTime + 5;
  // The leading :: is needed, because inside this namespace the plain name means the function and
  // not the message.
  ProtoManager::send(::m_offline_hang_start_tos{mapId});
}

void GuaJiController::m_offline_hang_stop_tos() { ProtoManager::send(::m_offline_hang_stop_tos{}); }

namespace {

GuaJiModel& offlineHang() { return GuaJiModel::getInstance(); }

void announceIfPill(const BagChange& change) {
  // `after` may be empty, and then `before` tells the type; one of the two must be set.
  const int typeId = (change.after ? change.after : change.before)->typeid_;
  if (typeId >= GuaJiModel::firstPill && typeId <= GuaJiModel::lastPill) offlineHang().used_good_toc.emit();
}

struct OfflineHangFeature : Feature {
  void init() override {
    using namespace EventType;
    hold(MainUIModel::getInstance().p_actor_buffs.listen([] { offlineHang().updateBuffInfo(); }));
    hold(BagModel::getInstance().changed.listen(announceIfPill));
    // The listeners above run in either case; the window and the server's messages below are set
    // up only when awake.
    if (!Dormant::awake) return;

    window<GuaJiView>(OPEN_CLOSE_OFFLINE_GUAJI_VIEW);
    on<m_offline_hang_info_toc>([](const auto& push) {
      // Status and rewards are stored before the window is asked for, so it finds both when it is
      // built. A push that says resting updates the model but opens nothing.
      offlineHang().setStatus(push.status);
      offlineHang().handleReward(push);
      if (push.status != GuaJiModel::resting) ui::openWhenFree(OPEN_CLOSE_OFFLINE_GUAJI_VIEW);
    });
    on<m_offline_hang_start_toc>([](const auto& reply) {
      offlineHang().mapIndex = reply.map_id;
      offlineHang().startLockedUntil = 0;
      offlineHang().update_data.emit();
    });
    on<m_offline_hang_stop_toc>([](const auto&) {
      offlineHang().mapIndex = 0;
      offlineHang().update_data.emit();
      // The flag is cleared as it is read, so one request to close does not also close the window
      // at a later stop.
      if (std::exchange(offlineHang().needClose, false))
        Dispatcher::dispatchEvent(OPEN_CLOSE_OFFLINE_GUAJI_VIEW, {.tag = OpenClose::close});
    });
    on<m_offline_hang_go_home_toc>([](const auto&) {
      ElementsManager::getMyPlayer().resumeNormal();
      if (BattleModule::isAutoFight) Dispatcher::dispatchEvent(TO_AUTO_FIGHT, false);
      // No start request follows here: once home, the player has to press the start button again.
      Dispatcher::dispatchEvent(OPEN_CLOSE_OFFLINE_GUAJI_VIEW);
    });
  }
};
const FeatureOf<OfflineHangFeature> offlineHangFeature{"guaji"};

}  // namespace
