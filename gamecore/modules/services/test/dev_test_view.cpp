/*
 * Pins two buttons to the window layer in debug builds, one that opens the command window and one
 * that switches a small map on and off; the references kept here tell what is on the screen.
 */
#include "gamecore/modules/services/test/dev_test_view.h"

#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/hud/map/small_map_view.h"
#include "gamecore/modules/services/test/test_events.h"
#include "gamecore/ui/ui.h"

namespace DevTestView {
namespace {

Ref<ui::Button> commandButton, mapButton;
Ref<> smallMap;
bool teleports = false;

/// Four presses: the bare map with touches that teleport, none, the map with touches that walk, none.
void addMapButton() {
  mapButton = ui::addChild(LayerManager::windowLayer, ui::newButton("小地图"), at(78, 255));
  mapButton->onClick([] {
    if (smallMap) {
      ui::removeSelf(smallMap);
      return mapButton->setString("小地图");
    }
    // Flips at each opening and keeps its value while the map is hidden; starting from false, the
    // first map teleports.
    teleports = !teleports;
    mapButton->setString(teleports ? "小地图(跳转)" : "小地图(寻路)");
    smallMap = ui::addChild(LayerManager::windowLayer, make<SmallMapView>(teleports), at(725, 345));
  });
}

}  // namespace

void testui() {
  // commandButton stands for both buttons, so a second call doesn't add a second pair.
  if (!GameGlobal.isDebug || commandButton) return;
  commandButton = ui::addChild(LayerManager::windowLayer, ui::newButton("GM指令"), at(78, 195));
  commandButton->onClick([] { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_CMD_VIEW); });
  addMapButton();
}

void clear() {
  ui::removeSelf(commandButton);
  ui::removeSelf(mapButton);
  ui::removeSelf(smallMap);
  teleports = false;
}

}  // namespace DevTestView
