// The words below the middle of the screen that say that my player fights or travels by itself.
#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/feature.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/combat/combat_ports.h"
#include "gamecore/scene/combat/journey.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/place.h"

namespace BattleModule {
namespace {

Ref<> fightHint, travelHint;
Ref<ui::Button> flyButton;

Ref<> showHint(std::string_view effect, Vec2 fromMiddle) {
  Node& layer = *LayerManager::uiLayer;
  const Size screen = layer.getContentSize();
  return AnimationManager::showEffect(effect, effect, layer,
                                      Vec2{screen.width / 2, screen.height / 2} + fromMiddle);
}

void mapChangeAHandler() {
  const MapServerVoRow* map = gameconfig::mapServerVO[GameGlobal.map.mapId];
  // A map that is missing from the table, or whose can_transfer is neither 0 nor 1, leaves the
  // button as it was.
  if (flyButton && map && (map->can_transfer == 0 || map->can_transfer == 1))
    flyButton->setVisible(map->can_transfer == 1);
}

void addFlyButton() {
  flyButton = ui::addChild(travelHint, ui::newCustomButton({"#common/ffcs.png"}), at(140, 10));
  flyButton->onClick(SkillModule::flyAhead);
  AnimationManager::showEffect("feixie", "feixie", *flyButton, {26, 32});
  // The event only comes with a map change, so a new button has to take the present map's setting
  // here.
  mapChangeAHandler();
}

struct FightHints : Feature {
  void init() override { listen(EventType::CHANGED_MAP_A, mapChangeAHandler); }
};
const FeatureOf<FightHints> fightHints{"scene"};

}  // namespace

void showAutoFightTip(bool on) {
  if (!on) return ui::removeSelf(fightHint);
  // The travel hint makes way for this one; showAutoWayTip in turn shows nothing while isAutoFight
  // is set.
  showAutoWayTip(false);
  if (!fightHint) fightHint = showHint("autoHitMonster", {0, -100});
}

void showAutoWayTip(bool on, bool withoutFlyButton) {
  if (!on || isAutoFight) {
    ui::removeSelf(travelHint);
    return combatPorts.removeAutoTransTips();
  }
  // Equal values mean a hint of the wrong kind: with a button up and none wanted, both are true
  // and the hint is rebuilt. A hint of the right kind stays, so its animation isn't started over.
  if (travelHint && bool(flyButton) == withoutFlyButton) ui::removeSelf(travelHint);
  if (!travelHint) {
    travelHint = showHint("autoFindPath", {-45, -140});
    if (!withoutFlyButton) addFlyButton();
  }
  // Asked for on every call that gets this far, even when the hint was already up.
  if (!ElementsManager::getMyPlayer().isMountOn()) Dispatcher::dispatchEvent(EventType::REQUEST_MOUNT_UP);
}

}  // namespace BattleModule
