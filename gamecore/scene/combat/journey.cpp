/*
 * Leads my player to a cell of any map, one exit at a time. mapMove either walks straight to the
 * cell or stores the journey in PendingJourney and walks to the exit that findExit names.
 * withJourney wraps the way out and marks the exit as taken; mapEntered then checks that the map
 * is an expected one, and tryMapMove hands the journey to mapMove again, until its map is reached.
 * The find functions turn table entries into journeys, and events such as death or automatic
 * fighting cancel them.
 */
#include "gamecore/scene/combat/journey.h"

#include <random>
#include <unordered_set>

#include "gamecore/common/feature.h"
#include "gamecore/common/travel.h"
#include "gamecore/common/travel_ports.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/elementpos.h"
#include "gamecore/config/tables/map_transfer.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/combat/combat_events.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/scene/scene_module.h"
#include "gamecore/scene/scene_view.h"
#include "gamecore/scene/target_choice.h"
#include "gamecore/ui/notices.h"
#include "gamecore/util/chance.h"

namespace SkillModule {
namespace {

struct PendingJourney : BaseModel<PendingJourney> {
  std::optional<Journey> transfer;
  MapCell exit;                   // to which my player walks
  int from = 0, next = 0;         // the maps on both sides of it
  bool left = false;              // he has taken it
  bool arrives = false;           // he is on the map behind it, and about to go on
  std::optional<Journey> onFoot;  // the one that the foot button would shorten
};
PendingJourney& pending() { return PendingJourney::getInstance(); }

// Searches depth-first, and the first exit that leads there wins, not the shortest way. Only the
// exit of the outermost map is returned, since mapMove searches again on each map. `visited` ends
// loops between maps and spares dead ends a second search.
const MapTransferRow* searchExit(int from, int to, std::unordered_set<int>& visited) {
  if (!visited.insert(from).second) return nullptr;
  for (const MapTransferRow* exit : gameconfig::portals[from])
    if (exit->mapid == to) return exit;
  for (const MapTransferRow* exit : gameconfig::portals[from])
    if (searchExit(exit->mapid, to, visited)) return exit;
  return nullptr;
}

void walkToExit(MapCell exit) {
  const MyPlayer& me = ElementsManager::getMyPlayer();
  // An exit on which my player was put stays quiet for whoever only walks about on it.
  if (getGridDistance(me.lastCell, exit) <= 1) return SceneView::getInstance().leaveFrom(me.lastCell);
  walkTo(exit, {.considerEnd = true});
}

void showTravelHint() {
  if (ElementsManager::getMyPlayer().isWalkOrRun())
    BattleModule::showAutoWayTip(true, !pending().onFoot.has_value());
}

// Withdraws the offer to fly too, as flyAhead needs onFoot; the stored transfer stays.
void endTravelHint() {
  pending().onFoot.reset();
  BattleModule::showAutoWayTip(false);
}

// Turns a callback for one monster into one for its type. Which monster it is gets looked up on
// arrival, not at the start, and if none is found nothing is called.
OnCollect sayingWhichOne(std::function<void(std::int64_t monster)> gather) {
  return [gather = std::move(gather)](int typeId) {
    if (const Monster* thing = ElementsManager::getOneTargetAutoCollect(typeId)) gather(thing->id);
  };
}

struct Journeys : Feature {
  void init() override {
    for (Event<>* ending :
         {&EventType::RESUME_NORMAL, &EventType::SCENE_TOUCH, &EventType::SCENE_CONTROL_TOUCH})
      listen(*ending, endTravelHint);
    listen(EventType::ROLE_MAP_STATE_CHANGED, [](int) {
      if (!ElementsManager::getMyPlayer().isDead) return;
      endTravelHint();
      clear_mapMove();
    });
    listen(EventType::NOTIFY_AUTO_FIGHT, [](bool on) {
      if (on) clear_mapMove();  // the player has stayed to fight
    });
    travelPorts.clear_mapMove = clear_mapMove;
    travelPorts.forceWay = forceWay;
    travelPorts.mapMove = [](Walk walk) {
      return mapMove({walk.mapId, walk.to, std::move(walk.onArrive), walk.distance, walk.showFly});
    };
    travelPorts.findCollect = [](int typeId, auto gather) { findCollect(typeId, sayingWhichOne(gather)); };
  }
};
const FeatureOf<Journeys> journeys{"scene"};

}  // namespace

std::vector<MapCell> walkTo(MapCell goal, WalkOptions options) {
  MyPlayer& me = ElementsManager::getMyPlayer();
  // Asked before runToPoint, while options is still whole, so that a goal without a way leaves the
  // fight running.
  if (me.canReach(goal, options)) BattleModule::leaveFight();
  return me.runToPoint(goal.tx, goal.ty, std::move(options));
}

bool mapMove(Journey journey) {
  PendingJourney& state = pending();
  const int here = GameGlobal.map.mapId;
  const MapTransferRow* exit = journey.mapId == here ? nullptr : findExit(here, journey.mapId);
  if (!exit && journey.mapId != here) {
    ui::showTip("该点不能通过寻路直接到达");
    return true;
  }
  // Comes after the check above, so that an unreachable goal leaves the old journey alone. The
  // parameter is a copy of its own, which matters when tryMapMove passes the very transfer that is
  // cleared here.
  clear_mapMove();
  state.onFoot = journey.showFly ? std::optional(journey) : std::nullopt;
  if (exit) {
    // All of this is stored before the walk starts, because setOutFor compares the goal with exit,
    // and withJourney reads transfer and next.
    state.transfer = std::move(journey);
    state.exit = {exit->childMapX, exit->childMapY};
    state.from = here;
    state.next = exit->mapid;
    state.left = state.arrives = false;
    walkToExit(state.exit);
  } else if (journey.to != MapCell{0, 0}) {
    // With onArrive a distance of 1 lets the walk end a cell short; without it the cell itself is
    // the goal.
    const int distance = journey.onArrive ? journey.distance : 0;
    walkTo(journey.to, {.distance = distance, .considerEnd = true, .callBack = std::move(journey.onArrive)});
  }
  showTravelHint();
  return false;
}

void flyAhead() {
  constexpr int freeTeleport = 3;
  // A copy, because mapMove in the callback sets onFoot anew.
  const std::optional<Journey> journey = pending().onFoot;
  if (!journey) return;
  const bool anywhere = journey->to == MapCell{0, 0};
  const MapCell to =
      anywhere ? GameUtil::getRandomPtByMapID(journey->mapId).value_or(journey->to) : journey->to;
  SceneModule::startTransfer(journey->mapId, to.tx, to.ty, freeTeleport, [journey] { mapMove(*journey); });
}

void mapEntered(bool isBack) {
  PendingJourney& state = pending();
  const int here = GameGlobal.map.mapId;
  // For an exit from map 1 to map 2: on 2 the journey goes on if the exit was taken, on 1 only
  // after a return with isBack, and on another map it is dropped.
  state.arrives = (state.left && here == state.next) || (isBack && here == state.from);
  if (!state.arrives) clear_mapMove();
}

void tryMapMove() {
  if (pending().transfer && pending().arrives) mapMove(*pending().transfer);
}

void clear_mapMove() { pending().transfer.reset(); }

void setOutFor(MapCell goal) {
  if (goal != pending().exit) clear_mapMove();
}

std::function<void()> withJourney(int mapId, std::function<void()> leave) {
  if (!pending().transfer || pending().next != mapId) return leave;
  // The copy brings the journey back if it was cleared between this call and the departure, for
  // instance by setOutFor.
  return [journey = pending().transfer, leave = std::move(leave)] {
    pending().transfer = journey;
    pending().left = true;
    leave();
  };
}

void forceWay() {
  clear_mapMove();
  pending().onFoot.reset();
  if (MyPlayer* me = ElementsManager::justGetMyPlayer()) me->forceWay();
}

const MapTransferRow* findExit(int fromMapId, int toMapId) {
  std::unordered_set<int> visited;
  return toMapId == 0 ? nullptr : searchExit(fromMapId, toMapId, visited);
}

void findMonster(int typeId, std::function<void()> onArrive, bool showFly) {
  if (const auto place = get_monster_pos(typeId))
    mapMove({place->mapId, place->cell, std::move(onArrive), 1, showFly});
}

void findOwnMonster(int mapId, MapCell cell, std::function<void()> onArrive) {
  mapMove({mapId, cell, std::move(onArrive), 1});
}

void findCollect(int typeId, OnCollect onArrive) {
  if (const auto place = get_monster_pos(typeId))
    findCollect_2(typeId, place->mapId, place->cell, std::move(onArrive));
}

void findCollect_2(int typeId, int mapId, MapCell cell, OnCollect onArrive) {
  Journey journey{.mapId = mapId, .to = cell, .distance = 1};
  // An empty callback is left unwrapped: bound to typeId it would count as set, and mapMove would
  // then keep the distance of 1.
  if (onArrive) journey.onArrive = std::bind_front(std::move(onArrive), typeId);
  mapMove(std::move(journey));
}

void findCollect_3(int typeId, MapCell cell, OnCollect onArrive) {
  if (const auto place = get_monster_pos(typeId))
    findCollect_2(typeId, place->mapId, cell, std::move(onArrive));
}

void findNpc(int npcId, std::function<void(int npcId)> onArrive) {
  const auto place = get_npc_pos(npcId);
  if (!place) return;
  // Players who are sent to the same NPC don't all end on one cell.
  static std::minstd_rand dice{freshSeed()};
  // Ends 1 or 2 cells short: a roll of 7 gives 1 + 1 = 2.
  Journey journey{.mapId = place->mapId, .to = place->cell, .distance = 1 + static_cast<int>(dice() % 2)};
  if (onArrive) journey.onArrive = std::bind_front(std::move(onArrive), npcId);
  mapMove(std::move(journey));
}

std::optional<MapPlace> get_npc_pos(int npcId) {
  for (const ElementposRow* npc : gameconfig::elementpos2)
    if (npc->id == npcId) return MapPlace{npc->mapid, {npc->tx, npc->ty}};
  return {};
}

std::optional<MapPlace> get_monster_pos(int typeId) {
  const MonsterVoRow* row = gameconfig::monsterVO[typeId];
  if (!row) return {};
  const auto maps = gameconfig::numbers(row->findMapName);
  // A row that names no map gives mapId 0, for which findExit returns null, so mapMove shows its
  // tip instead of walking.
  return MapPlace{maps.empty() ? 0 : static_cast<int>(maps[0]), {row->findXPos, row->findYPos}};
}

}  // namespace SkillModule
