// Keeps the island's records, and shows its two side panels on the maps that they belong to.
#include <algorithm>

#include "gamecore/common/feature.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/helper.h"
#include "gamecore/modules/instances/boss/boss_model.h"
#include "gamecore/modules/pvp/crossExpedition/cross_expedition_model.h"
#include "gamecore/modules/pvp/crossExpedition/island_views.h"
#include "gamecore/modules/pvp/pvp_widgets.h"
#include "gamecore/proto/cross_beast_temple.h"
#include "gamecore/proto/cross_expmission.h"
#include "gamecore/proto/cross_server.h"
#include "gamecore/scene/elements/npc.h"
#include "gamecore/scene/elements_manager.h"
#include "gamecore/ui/side_panel.h"

namespace {

// Stores what the server sends in the model, whose watchers then redraw, and decides at each
// change of map which side panel is shown. The panels read the model themselves; nothing is handed
// to them here.
class CrossExpeditionController : public Feature {
  using Model = CrossExpeditionModel;

  void init() override {
    listen(EventType::CHANGED_MAP_A, [this] { mapChanged(); });
    on<m_cross_server_info_toc>([](const auto& info) { Model::getInstance().openTime = info.start_time; });
    on<m_cross_server_enter_toc>([](const auto& reply) { showRefusal(reply); });
    on<m_cross_server_quit_toc>([](const auto& reply) { showRefusal(reply); });
    on<m_cross_expmission_info_toc>(missionChanged);
    on<m_cross_beast_temple_task_info_toc>([](m_cross_beast_temple_task_info_toc energy) {
      // The mission panel draws this on a bar of 100 and writes it as a percentage, so 120 becomes
      // 100 and -5 becomes 0.
      energy.progress = std::clamp(energy.progress, 0, 100);
      Model::getInstance().lingShouShengDianMissData.setModel(energy, true);
    });
    on<m_cross_beast_temple_map_info_toc>(
        [](const auto& temples) { Model::getInstance().lingShouShengDianFbData.setModel(temples, true); });
    hold(MainIcons::add("yuanyangdao", {.getEndTime = [] { return Model::getInstance().getDownTime(); },
                                        .getBtnTip = [] { return Model::getInstance().getBtnTip(); }}));
  }

  /// A voyage that is granted needs nothing here: the change of map follows.
  static void showRefusal(const auto& reply) {
    if (reply.succ) return;
    // The server's own words come first; the error code counts only when there are none.
    if (!reply.reason.empty()) return Pvp::warn(reply.reason);
    if (Helper::errorHandler(reply.error_code)) Pvp::warn("传送失败");
  }

  // Taken by value, because the status may have to be changed before it is stored. Status 0 stands
  // in the model for "not sent yet", and the mission panel has no goal for it, so a 0 from the
  // server becomes acceptable.
  static void missionChanged(m_cross_expmission_info_toc mission) {
    if (mission.current_status == 0) {
      Log::debug("crossExpedition", "后端数据报错");
      mission.current_status = Model::acceptable;
    }
    Model::getInstance().fuMoMissionData.setModel(mission, true);
    // The sign is checked after the model has been set. The NPC may not be on the present map.
    if (Npc* giver = ElementsManager::alreadyHave<Npc>(Model::fuMoNpc)) giver->checkNpcSign();
  }

  void mapChanged() {
    // Also in the temples: a player may log in there.
    const bool crossServer = Model::isInYuanYangDaoRule();
    // The icons of both floors are asked to change only when the flag flips, not on a move between
    // two cross-server maps.
    if (std::exchange(DataGlobal.is_cross_server, crossServer) != crossServer) {
      for (const int floor : {1, 2})
        Dispatcher::dispatchEvent(EventType::REQUEST_MODIFY_MAINUI_ICON, {floor});
    }
    const bool inTemples = Model::getShengDianPos() != Model::TemplePos::elsewhere;
    // These cross-server maps have nothing to do with the island, and some have panels of their own.
    const bool battle = BossModel::isInKuaFu3V3Map() || BossModel::isInKuaFuBaoXiangMap() ||
                        GameGlobal.map.mapId == MapId::royalTomb;
    showWhile(inTemples, templePanel_, Island::newTemplePanel);
    // The temples are cross-server maps too, so they have to be excluded for the two panels not to
    // show together.
    showWhile(crossServer && !inTemples && !battle && GameGlobal.map.mapId != MapId::treasureRoom,
              missionPanel_, Island::newMissionPanel);
  }

  // A panel that is already up is left alone, so a walk from the hall into a temple keeps it. If
  // newPanel gives null, the next change of map tries again.
  static void showWhile(bool wanted, Ref<ui::SidePanel>& panel, Own<ui::SidePanel> (*newPanel)()) {
    if (!wanted) return ui::removeSelf(panel);
    if (panel) return;
    if (auto made = newPanel()) panel = ui::showSidePanel(std::move(made));
  }

  Ref<ui::SidePanel> missionPanel_, templePanel_;
};

const FeatureOf<CrossExpeditionController> islandController{"crossExpedition"};

}  // namespace
