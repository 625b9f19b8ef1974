// The main screen over the map.
#include "gamecore/common/feature.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/scene/scene_control_view.h"
#include "gamecore/ui/place.h"

namespace {

struct MainUIController : Feature {
  void init() override {
    listen(EventType::GAME_ENTER, [joystick = Ref<SceneControlView>()]() mutable {
      if (!joystick)
        joystick = ui::addChild(LayerManager::uiLayer, make<SceneControlView>(), at(SceneControlView::place));
    });
  }
};
const FeatureOf<MainUIController> registered{"mainUI"};

}  // namespace
