// Opens the map window, and keeps the server's boss signs for it.
#include "gamecore/common/feature.h"
#include "gamecore/modules/hud/map/map_events.h"
#include "gamecore/modules/hud/map/map_model.h"
#include "gamecore/modules/hud/map/map_panel.h"
#include "gamecore/proto/boss_sign_list.h"
#include "gamecore/proto/dabao_fb.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/scene_ports.h"

namespace {

// Links three sources to the map: the window event, the server's two boss messages, which go
// straight to the model whether or not the window is open, and the scene's request to forget the
// signs.
class MapController : public Feature {
 public:
  void init() override {
    listen(EventType::OPEN_CLOSE_MAP_PANEL, [this](const OpenClose& how) { openCloseMapView(how); });
    on<m_boss_sign_list_toc>([](auto& reply) { MapModel::getInstance().initBossSignList(reply.boss_list); });
    on<m_boss_sign_update_toc>(
        [](auto& reply) { MapModel::getInstance().updateBossSignList(reply.boss_info); });
    scenePorts.clear_boss_sign_list = [] { MapModel::getInstance().clearBossSignList(); };
  }

 private:
  /// Unlike other windows this one takes a moment to leave, and a second opening closes it.
  void openCloseMapView(const OpenClose& how) {
    const bool closes = how.tag == OpenClose::close;
    // Emptied before the window leaves, so an opening that comes while it is still leaving makes a
    // new one. A plain close uses the shorter times.
    if (const auto open = std::exchange(panel_, nullptr))
      return closes ? open->leave(0.5f, 0.05f) : open->leave(0.8f, 0.2f);
    if (closes || ElementsManager::getMyPlayer().getPlayerMode() == PlayerMode::ON_HOOK_MODE) return;
    // Loaded before the panel is made; without the sheet no window opens.
    engine::SheetHold sheet = engine::loadSheet("allPlist/map.plist");
    if (!sheet) return;
    panel_ = PanelManager::pushView(make<MapPanel>(how));
    // The panel holds the sheet from here on, as the local hold ends with this method.
    panel_->keep(std::move(sheet));
  }

  Ref<MapPanel> panel_;
};
const FeatureOf<MapController> registered{"map"};

}  // namespace
