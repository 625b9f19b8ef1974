// The main screen over the map.
#include "gamecore/common/feature.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/scene/scene_control_view.h"
#include "gamecore/stores/store_events.h"
#include "gamecore/stores/store_ports.h"
#include "gamecore/ui/place.h"

namespace {

struct MainUIController : Feature {
  static MainUIModel& model() { return MainUIModel::getInstance(); }

  void init() override {
    on<m_icon_list_toc>([](auto& reply) {
      model().onSaveIconList(reply.icon_list);
      Dispatcher::dispatchEvent(EventType::UPDATE_ICON_LIST, reply.icon_list);
    });
    on<m_icon_switch_toc>([](auto& reply) { model().onIconSwitch(reply); });
    on<m_icon_switch_list_toc>([](auto& reply) { model().onIconListSwitch(reply); });
    on<m_role2_world_lv_info_toc>([](auto& reply) {
      model().setWorldLevel(reply);
      Dispatcher::dispatchEvent(EventType::WORLDLEVEL_INFO);
    });

    listen(EventType::GAME_ENTER, [joystick = Ref<SceneControlView>()]() mutable {
      if (!joystick)
        joystick = ui::addChild(LayerManager::uiLayer, make<SceneControlView>(), at(SceneControlView::place));
    });
    listen(EventType::ROLE_ACTOR_BUFFS_CHANGE, [](auto& buffs) { model().updateActorBuffs(buffs); });
    listen(EventType::CHANGE_MAINUI_STATE, [](int state) { model().mainUIState = state; });
    listen(EventType::REQUEST_PKMODE_CHANGE, [](int mode) {
      ProtoManager::send(m_role2_pkmodemodify_tos{.pk_mode = static_cast<std::uint8_t>(mode)});
    });

    storePorts.addPush = [](int type, auto tapped) { model().addPush({type, std::move(tapped)}); };
    storePorts.removePush = [](int type) { model().removePush(type); };
  }
};
const FeatureOf<MainUIController> registered{"mainUI"};

}  // namespace
