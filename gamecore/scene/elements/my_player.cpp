/*
 * Turns a goal into a route and sees the walk through to its end. runToPoint plans the way, keeps
 * the goal and the options, passes the path to SceneModule and starts the route; from then on the
 * step and route callbacks carry it. After a step, stepEnds looks for a way out and for a target
 * that has moved, and routeEnds or routeBreaks closes the walk. walk_, goal_ and led_ describe the
 * walk under way, so whatever ends or replaces it must reset walk_, or an old callback would run
 * at the wrong place.
 */
#include "gamecore/scene/elements/my_player.h"

#include "gamecore/common/travel.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/game_music_manager.h"
#include "gamecore/scene/combat/journey.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/hide_settings.h"
#include "gamecore/scene/map/near_on_foot.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/scene/scene_module.h"
#include "gamecore/scene/scene_ports.h"
#include "gamecore/scene/scene_view.h"
#include "gamecore/ui/place.h"
#include "native/map_cell_service.h"

namespace {
/// A place may lie in the water: the player walks to the shore, if it is not farther than this.
constexpr int shore = 10;

bool isGround(MapCell cell) {
  return MapCellService::getInstance().isSomeArea(cell.tx, cell.ty, MapArea::walkable);
}

/// The walk to a place chosen in the map window is over, so a later teleport does not take it up again.
void forgetChosenPlace() {
  if (GameGlobal.targetPoint) GameUtil::setTargetPointInfo({});
}
}  // namespace

void MyPlayer::init() {
  Player::init();
  headCharacterNode->isMySelf = true;
  headCharacterNode->hideTitle(SceneModule::isHideSelfTitle);
  mc->setIsMy(true);
}

// --- Walking ---

/// From the goal back to the first step. Empty: my player is there; nothing: there is no way.
std::optional<std::vector<MapCell>> MyPlayer::plan(MapCell goal, const WalkOptions& options) const {
  MCAstar& ways = MCAstar::getInstance();
  // A goal off the ground is moved to a valid cell within the shore distance; if there is none, it
  // stays and the search decides.
  if (options.considerEnd && !isGround(goal))
    goal = ways.getValidNodeByPos(goal.tx, goal.ty, shore).value_or(goal);
  if (getGridDistance(lastCell, goal) <= options.distance) return std::vector<MapCell>();
  auto way = ways.findPath(lastCell.tx, lastCell.ty, goal.tx, goal.ty, false);
  // The braces make an empty optional, not an empty vector. Callers tell "no way" from "already
  // there" by this.
  if (way.empty()) return {};
  // The way begins at the goal, so the search from its back finds the first cell on the walk that
  // is near enough, and what lies beyond is cut off. With distances 0, 1, 2, 3, 4 from the goal
  // and a limit of 2, it stops at 2 and erases 0 and 1.
  const auto last = std::find_if(way.rbegin(), way.rend(), [&](MapCell cell) {
    return getGridDistance(cell, goal) <= options.distance;
  });
  way.erase(way.begin(), std::prev(last.base()));
  return way;
}

std::vector<MapCell> MyPlayer::findWay(int tx, int ty, const WalkOptions& options) const {
  return plan({tx, ty}, options).value_or(std::vector<MapCell>());
}

bool MyPlayer::canReach(MapCell goal, const WalkOptions& options) const {
  // The optional counts as true even when the way in it is empty, so standing there already is
  // reachable.
  return !isDead && !buffs.frozen() && plan(goal, options);
}

// A walk without a callback is bound for nothing, wherever it leads.
bool MyPlayer::isBoundFor(MapCell goal, int within, int eleType) const {
  return isWalkOrRun() && walk_.callBack && (eleType == 0 || walk_.eleType == eleType) &&
         getGridDistance(goal_, goal) <= within;
}

std::vector<MapCell> MyPlayer::runToPoint(int tx, int ty, WalkOptions options) {
  SkillModule::setOutFor({tx, ty});
  // A dead or frozen player is treated as if there were no way, which also drops the options of
  // the walk before.
  auto way = isDead || buffs.frozen() ? std::nullopt : plan({tx, ty}, options);
  walk_ = way ? std::move(options) : WalkOptions();
  // This is the cell that was asked for, not the shore cell that plan may have put in its place;
  // follow and isBoundFor compare with it.
  goal_ = {tx, ty};
  led_ = false;
  if (GameGlobal.targetPoint != goal_) forgetChosenPlace();
  if (!way || way->empty()) {
    cutRoute();
    // Already there: the callback runs now if the player stands. If a step is still under way,
    // arriving is left to routeEnds.
    if (way && !isWalkOrRun()) arrive();
    return {};
  }
  // The route is walked from the first step on, while the caller gets the way as plan made it,
  // goal first.
  std::vector<MapCell> route(way->rbegin(), way->rend());
  SceneModule::walkPath(route);
  startRoute(std::move(route));
  return *way;
}

void MyPlayer::walkOrRun(Vec2 point) {
  MapCell cell = pixelToGrid(point);
  if (!isGround(cell)) cell = ElementsManager::nearOnFoot(lastCell, cell);
  runToPoint(cell.tx, cell.ty);
  // Set after the call, because runToPoint clears it.
  led_ = true;
}

void MyPlayer::clearRoute() {
  walk_ = {};
  forgetChosenPlace();
  if (!stepsLeft()) return;
  cutRoute();
  SceneModule::walkPath({&lastCell, 1});  // the others have seen the whole way
}

void MyPlayer::forceWay() { clearRoute(); }

void MyPlayer::resumeNormal() {
  // Read before the base class resets the figure, so the event goes out only if there was
  // something to interrupt.
  const bool busy = isWalkOrRun() || isFight();
  walk_ = {};
  Player::resumeNormal();
  if (busy) Dispatcher::dispatchEvent(EventType::RESUME_NORMAL);
}

void MyPlayer::changePosition(int tx, int ty, std::optional<int> newDir) {
  Player::changePosition(tx, ty);
  if (newDir) stand(*newDir);
  SceneView::getInstance().arrivedAt(lastCell);
}

// The base version isn't called, so my player takes no cell through inccell as other players do.
void MyPlayer::cellChanged(MapCell before) {
  if (lastCell == before) return;
  Dispatcher::dispatchEvent(EventType::MYPLAYER_POINT_UPDATE);
  checkSafeArea();
}

void MyPlayer::checkSafeArea() {
  const bool safe = checkSafeArea2(lastCell.tx, lastCell.ty);
  // The exchange stores the new answer and yields the old one, so crossing the border tells once
  // and walking on inside tells nothing.
  if (std::exchange(safe_, safe) != safe) Dispatcher::dispatchEvent(EventType::NOTIFY_SAFE_AREA, safe);
}

void MyPlayer::stepBegins() { SceneModule::walkThrough(lastCell.tx, lastCell.ty, dir); }

void MyPlayer::moved() {
  if (isRunning()) SceneView::getInstance().centerView(getPosition());
}

void MyPlayer::stepEnds() {
  SceneView& view = SceneView::getInstance();
  // Nobody leaves the map because a way out lies on his way. Whoever is sent to it, with nothing else to do
  // there, takes it.
  const bool leaves = led_ || (!walk_.callBack && view.isSameWayOut(lastCell, goal_));
  leaves ? view.changeCell(lastCell) : view.arrivedAt(lastCell);
  if (isWalkOrRun() && walk_.id) follow();
}

/// Whoever it goes to may have gone on.
void MyPlayer::follow() {
  const Element* target = ElementsManager::getElement(walk_.eleType, walk_.id);
  // With the target gone or dead, the callback is dropped along with the route.
  if (!target || target->isDead) return clearRoute();
  const MapCell cell = target->gridPosition();
  // A new way is planned only when the target has left the goal: from (10, 10) to (11, 10) it is,
  // on the same cell it isn't. The options go along by value, so runToPoint may overwrite walk_
  // while it uses them.
  if (cell != goal_) runToPoint(cell.tx, cell.ty, walk_);
}

void MyPlayer::arrive() {
  forgetChosenPlace();
  // Emptied before the callback runs, since the callback may start another walk, whose options
  // must stay.
  const WalkOptions done = std::exchange(walk_, {});
  if (done.callBack) done.callBack();
}

void MyPlayer::routeEnds() {
  arrive();
  // A finger that still rests on the map or on the joystick leads on.
  if (isWalkOrRun()) return;
  auto held = scenePorts.joystickTarget();
  if (!held) held = SceneView::getInstance().getCurrentTouchPosition();
  // The joystick is asked before the finger on the map. A point in the cell where the player
  // stands starts nothing, or the walk would end and begin again on the spot.
  if (held && pixelToGrid(*held) != lastCell) walkOrRun(*held);
  if (!isWalkOrRun()) Dispatcher::dispatchEvent(EventType::RESUME_NORMAL);
}

void MyPlayer::routeBreaks() {
  // Unlike on arrival, the callback is dropped without being run.
  walk_ = {};
  forgetChosenPlace();
  SceneModule::walkPath({&lastCell, 1});  // the others have seen the whole way
  Dispatcher::dispatchEvent(EventType::RESUME_NORMAL);
}

// --- What others ask and tell ---

void MyPlayer::updateData(const p_map_role& record) {
  const bool rode = isMountOn();
  // The constructor gets an empty record, so the id is known only from here on.
  id = static_cast<ElementId>(record.role_id);
  Player::updateData(record);
  if (isMountOn() != rode) Dispatcher::dispatchEvent(EventType::NOTIFY_MOUNT_UP_DOWN, isMountOn());
}

void MyPlayer::updateRoleState(int state) {
  // A copy of its own is needed: Player::updateData has already put the new state into mdata when
  // it calls this, so a comparison with mdata would find no change.
  const int before = mapState_;
  mapState_ = state;
  Player::updateRoleState(state);
  if (state != before) Dispatcher::dispatchEvent(EventType::ROLE_MAP_STATE_CHANGED, state);
}

// From (10, 10) with a direction of (1, -1), three cells ahead is (13, 7).
MapCell MyPlayer::dirPositionByLen(int cells) const {
  const MapCell step = directionOffset(dir);
  return {lastCell.tx + step.tx * cells, lastCell.ty + step.ty * cells};
}

bool MyPlayer::checkSafeArea2(int tx, int ty) {
  return MapCellService::getInstance().isSomeArea(tx, ty, MapArea::safe);
}

bool MyPlayer::hasShiZiHouBuff() const { return buffs.has(110); }
bool MyPlayer::hasWuJiZhenQiBuff() const { return buffs.hasId(30400) || buffs.hasId(60400); }

Monster* MyPlayer::myPet() const {
  for (Monster& monster : ElementsManager::getAll<Monster>())
    if (monster.isMyPet() && !monster.isDead) return &monster;
  return nullptr;
}

void MyPlayer::playHurtSound(int damage) const {
  if (damage > 0) GameMusicManager::playEffect2(mdata.sex == 2 ? "j2_gongsha_nv" : "j2_gongsha_nan", true);
}

void MyPlayer::addLightCircle(Search what) {
  const Color light = what == noPlayer ? Color{120, 190, 255, 200} : Color{255, 180, 90, 200};
  // The two rings meet at radius 92, where the light is full, and fade out toward 84 and 104.
  // Height stays 0.65 of width while it grows, from 0.2 by 0.13 to 2 by 1.3, and then it removes
  // itself.
  auto circle = make<engine::Shapes>();
  circle->ring({}, 84, 92, light.withAlpha(0), light);
  circle->ring({}, 92, 104, light, light.withAlpha(0));
  circle->setScale(0.2f, 0.13f);
  const auto shown = ui::addChild(*this, std::move(circle), At().z(1));
  shown->runAction(action::sequence(action::parallel(action::scaleTo(0.5f, 2, 1.3f), action::fadeOut(0.5f)),
                                    action::removeSelf()));
}
