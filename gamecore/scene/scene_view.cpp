/*
 * Holds the ground and the layers above it, keeps my player in view, and handles touches and the
 * ways off a map. preEnterMap() loads the map's data and asks the server; enterMap() then places
 * my player and shows the view. After that centerView() moves the whole node, while changeCell()
 * looks for a jump point or portal in the cell reached. standsOn_ remembers the jump point
 * underfoot, so that it is not taken again at each step around it.
 */
#include "gamecore/scene/scene_view.h"

#include <algorithm>
#include <cmath>

#include "gamecore/config/map_ids.h"
#include "gamecore/config/tables/activity_stone_maze.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/combat/casting.h"
#include "gamecore/scene/combat/journey.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/map/cells.h"
#include "gamecore/scene/map/map_places.h"
#include "gamecore/scene/scene_module.h"
#include "gamecore/scene/scene_ports.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/notices.h"
#include "gamecore/ui/place.h"
#include "gamecore/util/clock.h"
#include "gamecore/util/paths.h"

using namespace EventType;

namespace {

constexpr float cameraDrop = 60;     // my player stands that far below the middle of the screen
constexpr float joystickReach = 85;  // touches beside the joystick were meant for it
// Milliseconds after a touch within which another one is a slip, or the second that ends a fight.
constexpr std::int64_t tooQuick = 300, secondTouch = 1500;
constexpr float rested = 0.2f;  // seconds after which a finger that rests leads on again

// Rounds up, so that a partial slice at the edge counts: a length of 1000 in slices of 300 gives
// 4.
int slicesOf(int length, int slice) { return (length + slice - 1) / slice; }

/// Where the view lies along one axis, and how far it is from where it would like to lie.
struct Shift {
  float at, rest;
};
// Keeps the map's edge from coming into the screen. With a screen of 800 and a map of 2000, the
// position stays between -1200 and 0: a wish of 150 gives 0 with 150 left over. A map of 600 is
// narrower than the screen and stays at 200.
Shift clamped(float wanted, float screen, float map) {
  // On whole pixels, or the ground would tremble under whoever stands on it.
  const float at = std::round(std::max(std::min(wanted, 0.0f), screen - map));
  return {at, wanted - at};
}

/// A stun or a teleport has ended the walk to the finger, which still rests there.
void leadOn(Vec2 finger) {
  MyPlayer* player = ElementsManager::justGetMyPlayer();
  if (!player || player->isWalkOrRun() || player->isFight()) return;
  // A running fight moves the player by itself, and a resting finger must not pull it away.
  if (BattleModule::isAutoFight || SkillModule2::continuesAttack()) return;
  // In the cell under the finger there is nowhere left to go.
  if (pixelToGrid(finger) != player->lastCell) player->walkOrRun(finger);
}

}  // namespace

SceneView& SceneView::getInstance() {
  static Ref<SceneView> view;
  if (!view) {
    // The layers come first, because the view is hung into one of them.
    LayerManager::createLayers();
    view = ui::addChild(LayerManager::sceneLayer, make<SceneView>());
  }
  return *view;
}

void SceneView::init() {
  MapCellService::getInstance().setFolder(dataFolder() / "maps");
  MapCellService::getInstance().placesOf = placesOfMap;
  // The gaps in depth leave room between the layers; setBgColor() uses 1001, just above the
  // ground.
  map = ui::addChild(*this, make<MapNode>(), At().z(1000));
  lowLayer = ui::addChild(*this, make<Node>(), At().z(2000));
  middleLayer = ui::addChild(*this, make<Node>(), At().z(3000));
  highLayer = ui::addChild(*this, make<Node>(), At().z(4000));
  topLayer = ui::addChild(*this, make<Node>(), At().z(5000));
  setVisible(false);  // until a map is entered
  everyFrame([this](float) {
    // Before a map is entered, and after clear(), there is nothing to update.
    if (entered_) statics_.frameupdate();
  });
  onTouch({.began = [this](const Touch& touch) { return onTouchBegan(touch.location); },
           .moved = [this](const Touch& touch) { touchLocation_ = touch.location; },
           .ended = [this](const Touch&) { touchLocation_.reset(); },
           .cancelled = [this](const Touch&) { touchLocation_.reset(); },
           .anywhere = true});
  every(rested, [this] {
    if (const auto held = getCurrentTouchPosition()) leadOn(*held);
  });
  onKey([](int key, bool pressed) {
    Dispatcher::dispatchEvent(pressed ? KEYBOARD_PRESS : KEYBOARD_RELEASE, key);
  });
}

// --- Entering a map ---

void SceneView::preEnterMap(int mapId) {
  // The new map's cells are in place before the server is asked, so they are ready for its reply.
  preEnterMap2(mapId);
  SceneModule::requestEnterMap(mapId);
}

void SceneView::preEnterMap2(int mapId) {
  // Ends what the player was doing while the old map's data still stands.
  ElementsManager::getMyPlayer().resumeNormal();
  updateMapData(mapId);
  map->preChangeMap();
}

void SceneView::updateMapData(int mapId) {
  MapCellService& cells = MapCellService::getInstance();
  cells.setCurrentMapData(mapId, CurrentMap::CLIENT_SLICE_WIDTH, CurrentMap::CLIENT_SLICE_HEIGHT,
                          CurrentMap::TILE_WIDTH, CurrentMap::TILE_HEIGHT);
  const MapBasicInfo info = cells.getMapBasicInfo();
  const MapClientVoRow* row = gameconfig::mapClientVO[mapId];
  CurrentMap& current = GameGlobal.map;
  // The whole record is replaced, so fields not named here, such as shadow_mapid, fall back to
  // their defaults.
  current = {.mapId = mapId,
             .width = info.width,
             .height = info.height,
             .titleRow = info.titleRow,
             .titleCol = info.titleCol,
             .ssscale = info.ssscale,
             .name = row ? std::string(row->mapName) : info.name,
             .xSliceNum = slicesOf(info.width, CurrentMap::MAP_SLICE_WIDTH),
             .ySliceNum = slicesOf(info.height, CurrentMap::MAP_SLICE_HEIGHT),
             .xClientSliceNum = slicesOf(info.width, CurrentMap::CLIENT_SLICE_WIDTH),
             .yClientSliceNum = slicesOf(info.height, CurrentMap::CLIENT_SLICE_HEIGHT),
             .issub = info.issub};
  allTurns_ = cells.getTurnsInfo();
  // It points into allTurns_, which has just been replaced, and would dangle.
  standsOn_ = nullptr;
  statics_.reset();
  ElementsManager::resetcell();
}

void SceneView::enterMap(const p_pos& pos, const p_map_role& info) {
  // A feature that fails keeps neither the others from hearing nor the map from appearing.
  CHANGED_MAP_A.visit([](const auto& hear) { Log::guard(CHANGED_MAP_A.name(), hear); });
  setVisible(true);
  entered_ = true;
  MyPlayer& player = ElementsManager::getMyPlayer();
  player.isDead = false;
  // The cell is set before checkSafeArea(), which depends on where the player stands.
  player.changePosition(pos.tx, pos.ty, pos.dir);
  player.updateData(info);
  player.unlockFlyMount();  // the mount that was on its way has stayed on the last map
  player.checkSafeArea();   // the cell of the same number may be another kind of ground here
  player.resumeNormal();

  after(1, [this] {
    // clear() may have run during the delay, so entered_ is asked again.
    if (entered_) Dispatcher::dispatchEvent(CHANGED_MAP);  // not over the title screen
  });
  const MapClientVoRow* row = gameconfig::mapClientVO[GameGlobal.map.mapId];
  ui::clearMapDes();
  // A text of "0" in the table means that the map has none.
  if (row && row->tipDesc != "0") ui::showTip(row->tipDesc, {.seconds = 3, .mapEntry = true});
}

void SceneView::shadowMap(int mapId) {
  MapCellService::getInstance().setShadowMapData(mapId);
  GameGlobal.map.shadow_mapid = mapId;
  statics_.shadowMap();
}

void SceneView::clear() {
  // Also silences the frame update and a CHANGED_MAP still waiting.
  entered_ = false;
  ElementsManager::removeAllElements();
  for (const auto& layer : {lowLayer, highLayer, topLayer}) layer->removeAllChildren();
  statics_.reset();
}

void SceneView::clearEffect() {
  // Counted from the end, because removing a child moves the later ones down. Elements stay;
  // everything else in these layers goes.
  for (const auto& layer : {lowLayer, highLayer, topLayer})
    for (std::size_t i = layer->getChildrenCount(); i-- > 0;)
      if (!dynamic_cast<Element*>(&layer->childAt(i))) layer->childAt(i).removeFromParent();
}

// --- Following my player ---

void SceneView::centerView(Vec2 point) {
  const Size screen = LayerManager::sceneLayer->getContentSize();
  const float width = static_cast<float>(GameGlobal.map.width),
              height = static_cast<float>(GameGlobal.map.height);
  // The view moves against the player: on a screen 800 wide, a point at 1000 asks for -600, which
  // puts it in the middle.
  const Shift x = clamped(screen.width / 2 - point.x, screen.width, width);
  const Shift y = clamped(screen.height / 2 - cameraDrop - point.y, screen.height, height);
  setPosition(x.at, y.at);
  // What the edges of the map, or the rounding, kept the view from doing.
  sceneViewRes_ = {x.rest, y.rest};
  // The visible part in the map's own coordinates, hence the reversed signs.
  map->updateMap({-x.at, -y.at, screen.width, screen.height});
  // Slices are counted from the top while y grows upward: on a map 1000 high, a point at 900 lies
  // 100 below the top.
  statics_.changeClientSlice(static_cast<int>(point.x) / CurrentMap::CLIENT_SLICE_WIDTH,
                             static_cast<int>(height - point.y) / CurrentMap::CLIENT_SLICE_HEIGHT);
}

/// A way out may be taken from the cells around it; of two that share a cell the later one counts.
const JumpPoint* SceneView::jumpPointAt(MapCell cell) const {
  const auto near = [=](const JumpPoint& jump) { return getGridDistance(cell, {jump.tx, jump.ty}) <= 1; };
  const auto found = std::find_if(allTurns_.rbegin(), allTurns_.rend(), near);
  // The pointer leads into allTurns_ and holds until updateMapData() replaces it.
  return found == allTurns_.rend() ? nullptr : &*found;
}

// Notes the jump point without taking it, so that whoever lands on one is not sent off at once.
void SceneView::arrivedAt(MapCell cell) { standsOn_ = jumpPointAt(cell); }

bool SceneView::isSameWayOut(MapCell one, MapCell other) const {
  const JumpPoint* jump = jumpPointAt(one);
  return one == other || (jump && jump == jumpPointAt(other));
}

// Forgets the jump point underfoot, so that changeCell() takes it even though the player has not
// moved.
void SceneView::leaveFrom(MapCell cell) {
  standsOn_ = nullptr;
  changeCell(cell);
}

void SceneView::changeCell(MapCell cell) {
  const JumpPoint* jump = jumpPointAt(cell);
  // The exchange runs at each call, so standsOn_ is emptied too when the player walks away. With a
  // jump point at (10, 10), the step from (8, 10) to (9, 10) takes it, and the next to (10, 10)
  // finds the same one and does not. A player below its level must also step away before it is
  // tried again.
  if (jump != std::exchange(standsOn_, jump) && jump && jump->minLevel <= myRole.level &&
      leaveBy(*jump, cell))
    return;

  const auto portal = ElementsManager::portalAt(cell);
  if (!portal) return;
  // The siege tells its gates apart by the portal's row: up to 33 it is gate 3, beyond that gate
  // 2.
  if (portal->to_map_id == MapId::royalPalace)
    scenePorts.enterSiege(portal->pos.ty <= 33 ? 3 : 2, {portal->to_tx, portal->to_ty});
  else
    SceneModule::startChangeMap(portal->to_map_id, portal->to_tx, portal->to_ty);
  ElementsManager::getMyPlayer().resumeNormal();
}

/// True when nothing else is to be looked for in this cell.
bool SceneView::leaveBy(const JumpPoint& jump, MapCell cell) {
  // On a maze map the port decides everything, and no portal is looked for.
  if (gameconfig::activity_stone_maze[GameGlobal.map.mapId]) {
    scenePorts.stoneMazeStep(cell);
    return true;
  }
  // The player stays on this map, so false lets changeCell() go on to a portal in the same cell.
  if (jump.tar_Map == 0 || jump.tar_Map == GameGlobal.map.mapId) {
    Dispatcher::dispatchEvent(CHANGED_MAP_B, jump);
    return false;
  }
  // Even when leaving is forbidden the result is true, and a portal here is not tried instead.
  if (scenePorts.mayLeaveMap()) {
    SceneModule::startChangeMap(jump.tar_Map, jump.tar_tx, jump.tar_ty);
    ElementsManager::getMyPlayer().resumeNormal();
  }
  return true;
}

std::optional<Vec2> SceneView::getCurrentTouchPosition() const {
  // Converted anew at each call, because the view moves under a resting finger.
  return touchLocation_ ? std::optional(convertToNodeSpace(*touchLocation_)) : std::nullopt;
}

void SceneView::autoChangeOrder() {
  for (std::size_t i = 0; i < middleLayer->getChildrenCount(); ++i) {
    Node& node = middleLayer->childAt(i);
    // Elements know their own order. Other nodes go by height: one at y 100 gets -100 and lies in
    // front of one at 200.
    if (auto* element = dynamic_cast<Element*>(&node))
      element->sort();
    else
      node.setDepth(-node.getPositionY());
  }
}

// --- Touches of the ground ---

bool SceneView::onTouchBegan(Vec2 at) {
  MyPlayer& player = ElementsManager::getMyPlayer();
  if (player.getPlayerMode() == PlayerMode::ON_HOOK_MODE) return false;
  Dispatcher::dispatchEvent(SCENE_TOUCH);
  const Vec2 point = convertToNodeSpace(at);
  // A skill waiting for its target takes the touch before it can count as a walk.
  if (SkillModule2::manualSkill2(pixelToGrid(point))) return false;

  const std::int64_t now = getTimer(), sinceLast = now - lastTouchTime_;
  // The time is not renewed, so the interval still runs from the last touch that counted.
  if (sinceLast < tooQuick) return true;
  const bool autoFight = BattleModule::isAutoFight, attacks = !autoFight && SkillModule2::continuesAttack();
  if (autoFight || attacks) {
    // After a pause the touch only brings up the hint here. If the fight still runs, a second one
    // 300 to 1499 milliseconds later ends it: touches at 5000 and 5900 are 900 apart, so the
    // second goes to a branch below.
    if (sinceLast >= secondTouch) {
      ui::showTip("再次点击取消当前动作");
    } else if (autoFight) {
      lastTouchTime_ = now;
      Dispatcher::dispatchEvent(TO_AUTO_FIGHT, std::nullopt);
      return true;
    } else {
      SkillModule2::clearContinueTimer();
      return false;
    }
  }
  lastTouchTime_ = now;
  touchLocation_ = at;
  Dispatcher::dispatchEvent(YASONG_CANCEL_AUTO);
  // Both places are in world coordinates, so the raw touch is compared and not the point on the
  // map.
  if (const auto stick = scenePorts.joystickPosition())
    if (std::abs(at.x - stick->x) < joystickReach && std::abs(at.y - stick->y) < joystickReach) return true;

  // An earlier journey and its action on arrival must go first, or they would carry on after this
  // walk.
  SkillModule::clear_mapMove();
  player.clear_arrivedAction();
  if (player.isWalkOrRun()) {
    // Only the old route is dropped here; once the player stands, leadOn() sets out for a finger
    // that still rests.
    player.clearRoute();
  } else {
    Dispatcher::dispatchEvent(FIND_WAY);
    player.walkOrRun(point);
  }
  return true;
}

// --- Over the ground ---

void SceneView::setBgColor(Color color) {
  // The old colour goes first, so that two never lie over each other. Depth 1001 tints the ground
  // and leaves the layers above it as they are.
  removeBgColor();
  overlay_ = ui::addChild(*this, make<Layer>(Size{99999, 99999}, color), At().z(1001));
}
void SceneView::removeBgColor() { ui::removeSelf(overlay_); }
