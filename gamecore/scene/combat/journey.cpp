#include "gamecore/scene/combat/journey.h"

#include <random>
#include <unordered_set>

#include "gamecore/common/feature.h"
#include "gamecore/common/travel_ports.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/elementpos.h"
#include "gamecore/config/tables/map_transfer.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/combat/combat_events.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/scene/scene_view.h"
#include "gamecore/scene/target_choice.h"
#include "gamecore/ui/notices.h"
#include "gamecore/util/chance.h"

namespace SkillModule {
namespace {

struct PendingJourney : BaseModel<PendingJourney> {
  std::optional<Journey> transfer;
  int from = 0, next = 0;  // the maps on both sides of the exit to which my player walks
};
PendingJourney& pending() { return PendingJourney::getInstance(); }

const MapTransferRow* searchExit(int from, int to, std::unordered_set<int>& visited) {
  if (!visited.insert(from).second) return nullptr;
  for (const MapTransferRow* exit : gameconfig::portals[from])
    if (exit->mapid == to) return exit;
  for (const MapTransferRow* exit : gameconfig::portals[from])
    if (searchExit(exit->mapid, to, visited)) return exit;
  return nullptr;
}

void walkToExit(MapCell exit) {
  MyPlayer& me = ElementsManager::getMyPlayer();
  // An exit on which my player was put stays quiet for whoever only walks about on it.
  if (getGridDistance(me.lastCell, exit) <= 1) return SceneView::getInstance().leaveFrom(me.lastCell);
  me.runToPoint(exit.tx, exit.ty, {.considerEnd = true, .passesExits = true});
}

void showTravelHint(bool showFly) {
  if (ElementsManager::getMyPlayer().isWalkOrRun()) BattleModule::showAutoWayTip(true, !showFly);
}

OnCollect sayingWhichOne(std::function<void(std::int64_t monster)> gather) {
  return [gather = std::move(gather)](int typeId) {
    if (const Monster* thing = ElementsManager::getOneTargetAutoCollect(typeId)) gather(thing->id);
  };
}

struct Journeys : Feature {
  void init() override {
    for (Event<>* ending :
         {&EventType::RESUME_NORMAL, &EventType::SCENE_TOUCH, &EventType::SCENE_CONTROL_TOUCH})
      listen(*ending, [] { BattleModule::showAutoWayTip(false); });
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

bool mapMove(Journey journey) {
  if (journey.mapId != GameGlobal.map.mapId) {
    const MapTransferRow* exit = findExit(GameGlobal.map.mapId, journey.mapId);
    if (!exit) {
      ui::showTip("该点不能通过寻路直接到达");
      return true;
    }
    pending().transfer = journey;
    pending().from = GameGlobal.map.mapId;
    pending().next = exit->mapid;
    walkToExit({exit->childMapX, exit->childMapY});
    showTravelHint(journey.showFly);
    return false;
  }
  clear_mapMove();
  if (journey.to == MapCell{0, 0}) return false;
  const int distance = journey.onArrive ? journey.distance : 0;
  ElementsManager::getMyPlayer().runToPoint(journey.to.tx, journey.to.ty,
                                            {.distance = distance,
                                             .considerEnd = true,
                                             .callBack = std::move(journey.onArrive),
                                             .passesExits = true});
  showTravelHint(journey.showFly);
  return false;
}

void tryMapMove() {
  const auto& [journey, from, next] = pending();
  if (!journey) return;
  const int here = GameGlobal.map.mapId;
  here == from || here == next || here == journey->mapId ? void(mapMove(*journey)) : clear_mapMove();
}

void clear_mapMove() { pending().transfer.reset(); }

void forceWay() {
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
  return MapPlace{maps.empty() ? 0 : static_cast<int>(maps[0]), {row->findXPos, row->findYPos}};
}

}  // namespace SkillModule
