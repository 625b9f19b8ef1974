// The tower's replies, its window, and the panel inside.
#include "gamecore/common/feature.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/missions/mission/tracker/tracker_place.h"
#include "gamecore/modules/missions/sanjieTower/sanjie_tower_events.h"
#include "gamecore/modules/missions/sanjieTower/sanjie_tower_fb_view.h"
#include "gamecore/modules/missions/sanjieTower/sanjie_tower_model.h"
#include "gamecore/modules/missions/sanjieTower/sanjie_tower_view.h"
#include "gamecore/scene/elements/npc.h"
#include "gamecore/scene/elements_manager.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/ui.h"

namespace {

// Keeps at most one panel for the layer being played and routes the server's replies to the model,
// the window or that panel.
class SanjieTowerController : public Feature {
 public:
  void init() override {
    using namespace EventType;
    window<SanjieTowerView>(OPEN_CLOSE_SANJIE_TOWER_VIEW,
                            {.sheets = {"allPlist/sanjieTower.plist"}, .mayOpen = isOpenToPlayer});
    // Lets other code show or remove the panel without a server reply. An open that carries no
    // layer data changes nothing.
    listen(OPEN_CLOSE_SANJIE_TOWER_FB_VIEW, [this](const OpenClose& how) {
      if (how.tag == OpenClose::close) return ui::removeSelf(panel_);
      if (const auto* layer = how.get<m_sanjie_tower_enter_toc>()) openPanel(*layer);
    });
    listen(CHANGED_MAP, [this] {
      // While a map change is in progress the panel stays, even if the current id is not the
      // tower's; it goes once the player has arrived elsewhere.
      if (GameGlobal.map.mapId != SanjieTowerModel::rules().map_id && !GameGlobal.isMapChanging)
        ui::removeSelf(panel_);
    });

    on<m_sanjie_tower_info_toc>(takeInfo);
    on<m_sanjie_tower_enter_toc>([this](const auto& layer) {
      Dispatcher::dispatchEvent(OPEN_CLOSE_SANJIE_TOWER_VIEW, {.tag = OpenClose::close});
      openPanel(layer);
    });
    on<m_sanjie_tower_quit_toc>([this] { ui::removeSelf(panel_); });
    on<m_sanjie_tower_finish_toc>([this](const auto& finish) {
      // The reply can arrive when no panel is up, for instance after the player has left the map.
      if (panel_) panel_->afterFinish(finish.countdown);
    });
    on<m_sanjie_tower_sweeping_toc>(takeSweep);
    on<m_sanjie_tower_reset_toc>([] { ui::showTip("重置成功"); });
  }

 private:
  // Asked before the window opens. A map without a row sets no limit; otherwise level and grade
  // must both suffice, and a refusal is explained by a tip.
  static bool isOpenToPlayer(const OpenClose&) {
    const MapServerVoRow* map = gameconfig::mapServerVO[SanjieTowerModel::rules().map_id];
    if (!map || (myRole.level >= map->enter_min_level && myRole.grade >= map->enter_min_grade)) return true;
    ui::showTip(fmt::format("三界塔功能将在{}级{}转开启", map->enter_min_level, map->enter_min_grade));
    return false;
  }

  static void takeInfo(const m_sanjie_tower_info_toc& info) {
    // The model is updated first, because the NPC's sign below is worked out from its layer and
    // reward.
    SanjieTowerModel::getInstance().initTowerInfo(info);
    if (info.is_reward == 1) Dispatcher::dispatchEvent(EventType::SANJIE_TOWER_GET_REWARD);
    // The keeper may not be in the current scene, in which case there is no sign to refresh.
    if (Npc* keeper = ElementsManager::alreadyHave<Npc>(SanjieTowerModel::npcId)) keeper->checkNpcSign();
  }

  static void takeSweep(const m_sanjie_tower_sweeping_toc& reply) {
    SanjieTowerModel& tower = SanjieTowerModel::getInstance();
    // The current layer is the one after the last swept. In a tower of 100 layers, 40 gives 41,
    // while 100 and anything above give 101, one past the top. A failed sweep leaves the layer
    // unchanged.
    if (reply.is_succ)
      tower.updateCurrentLayer(std::min(reply.layer, tower.layerCount()) + 1);
    else
      ui::showTip("扫荡结束");
    // Sent after success and failure alike, and after the update, so that the key is read from the
    // new state.
    Dispatcher::dispatchEvent(EventType::SANJIE_TOWER_NOTIFY_SWEEP, {tower.currentSweepKey(), reply.is_succ});
  }

  void openPanel(const m_sanjie_tower_enter_toc& layer) {
    // The old panel goes before panel_ is overwritten; afterwards nothing here could reach it to
    // remove it.
    ui::removeSelf(panel_);
    panel_ = ui::addChild(*LayerManager::uiLayer, make<SanjieTowerFbView>(layer));
    replaceTracker(*panel_);
  }

  Ref<SanjieTowerFbView> panel_;
};

const FeatureOf<SanjieTowerController> sanjieTowerFeature{"sanjieTower/SanjieTowerController"};

}  // namespace
