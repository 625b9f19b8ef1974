/*
 * Looks up where NPCs, monsters, maps and things to gather are in the game data, and asks
 * travelPorts for a teleport or a walk there. What is to happen at the goal travels along as a
 * callback, which mostly ends in an event that opens a talk or starts fighting. On the idle
 * stages, trips to an NPC by visitNpc, findNpcAndOpen or findNPC go through leaveStages and become
 * teleports. An id without a row in the tables ends the request without a message.
 */
#include "gamecore/common/travel.h"

#include <charconv>
#include <random>

#include "gamecore/common/map_kinds.h"
#include "gamecore/common/travel_ports.h"
#include "gamecore/config/row_readers.h"
#include "gamecore/config/tables/elementpos.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/config/tables/map_transfer_vo.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/grid.h"
#include "gamecore/ui/notices.h"
#include "gamecore/util/chance.h"
#include "gamecore/util/strings.h"

namespace GameUtil {
namespace {

constexpr int freeTeleport = 3;

void teleport(int mapId, MapCell to, int changeType, std::function<void()> onArrival = {}) {
  travelPorts.startTransfer(mapId, to, changeType, std::move(onArrival));
}

// The explicit true switches fighting on; the event without a value would flip it, and could stop
// a fight that is going on.
void fight() { Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, true); }
void fightUnlessFighting() {
  if (!travelPorts.isAutoFight()) fight();
}

// Takes its own copy of how, so that the NPC's id can be filled in without touching the caller's.
void talk(int npcId, OpenClose how) {
  how.npcId = npcId;
  Dispatcher::dispatchEvent(EventType::OPEN_NPC_TALK_VIEW, how);
}

MapCell placeOf(const NpcBaseVoRow& npc) { return {npc.xpos, npc.ypos}; }
MapCell placeOf(const MonsterVoRow& monster) { return {monster.findXPos, monster.findYPos}; }

// Two lookups: the NPC's own row names its map, and map and id together give the place. Null if
// either is missing.
const ElementposRow* npcPlace(int npcId) {
  const NpcBaseVoRow* npc = gameconfig::npcBaseVo[npcId];
  return npc ? gameconfig::elementpos3[4][npc->mapid][npcId] : nullptr;
}

/// No exit leads off the idle stages. If they let the player go, `carry` takes him there.
void leaveStages(const std::function<void()>& carry) {
  // Elsewhere carry runs at once, before this returns. On a stage it is handed over with the event
  // and may run later, so it must own what it uses.
  if (!isHangFbMap()) return carry();
  Dispatcher::dispatchEvent(EventType::IN_GUA_JI_MAP_FIND_NPC_OR_MAP_TRANSFER, carry);
}

// The receptionist leads into the idle stages, so a player who is on one has nowhere to go and
// gets only the tip.
void visit(int npcId, const OpenClose& how) {
  constexpr int idleStageReceptionist = 10000232;  // lets players into the idle stages
  if (npcId == idleStageReceptionist && isHangFbMap()) return ui::showTip("当前已在目标地图");
  leaveStages([npcId, how] { carryToNpcAndOpen(npcId, {.talk = how}); });
}

// Cells of different maps can't be compared, so the map has to match first. While my own cell is
// unknown, nothing counts as near.
bool isNear(int mapId, MapCell place) {
  const std::optional<MapCell> me = travelPorts.myCell();
  return me && mapId == GameGlobal.map.mapId && getGridDistance(*me, place) <= 3;
}

}  // namespace

// --- Teleports ---

void carryToNpcAndOpen(int npcId, CarryOptions options) {
  const NpcBaseVoRow* npc = gameconfig::npcBaseVo[npcId];
  if (!npc) return;
  travelPorts.forceWay();
  teleport(npc->mapid, placeOf(*npc), options.changeType, [npcId, options] {
    // Checked again on arrival, since the player may have come out somewhere else. Then neither
    // the talk nor onOpened happens.
    if (!checkNPCNearMyself(npcId)) return;
    talk(npcId, options.talk);
    if (options.onOpened) options.onOpened();
  });
}

void visitNpc(int npcId) { visit(npcId, {}); }

void carryToNpc(int npcId, int changeType) {
  // A walk is stopped only for an NPC that exists; with an unknown id the player keeps walking.
  if (gameconfig::npcBaseVo[npcId]) travelPorts.forceWay();
  carryToNpc2(npcId, changeType);
}

void carryToNpc2(int npcId, int changeType) {
  if (const auto* npc = gameconfig::npcBaseVo[npcId]) teleport(npc->mapid, placeOf(*npc), changeType);
}

void carryToMonster(int mapId, int monsterTypeId, int changeType) {
  const MonsterVoRow* monster = gameconfig::monsterVO[monsterTypeId];
  // The nearness check comes last because it also shows a tip, which must not appear for a map 0
  // or an unknown monster.
  if (mapId == 0 || !monster || checkMonsterNearMyself(mapId, placeOf(*monster))) return;
  const auto attack = [monsterTypeId] {
    // The preferred monster is noted even if auto fight is already on. Locking a target and
    // switching the fight on are needed only if it is off.
    DataGlobal.fightMonsterId = monsterTypeId;
    if (travelPorts.isAutoFight()) return;
    travelPorts.getOneTargetMonsterById(monsterTypeId);
    fight();
  };
  teleport(mapId, placeOf(*monster), changeType, attack);
}

void carryToMonsterRandom(int mapId) {
  // Ends an earlier journey over several maps before the new trip; this happens even if the map
  // turns out to be unknown.
  travelPorts.clear_mapMove();
  if (const auto place = getRandomPtByMapID(mapId)) teleport(mapId, *place, freeTeleport, fight);
}

void carryToMonsterByPos(int mapId, MapCell to) { teleport(mapId, to, freeTeleport, fightUnlessFighting); }

void carryToMap(int mapId, std::function<void()> callback) {
  // For an unknown map the callback is dropped without being called.
  if (const auto* map = gameconfig::mapClientVO[mapId])
    teleport(mapId, {map->liveMapX, map->liveMapY}, 0, std::move(callback));
}

void carryToCollect(int mapId, int id) {
  if (const auto* place = gameconfig::elementpos3[5][mapId][id])
    teleport(mapId, {place->tx, place->ty}, freeTeleport);
}

// --- Walks ---

bool findNpcAndOpen(int npcId, const OpenClose& how, bool showFly) {
  const ElementposRow* place = npcPlace(npcId);
  if (!place) return false;
  // On an idle stage the trip becomes a teleport by visit, and showFly has no effect. The false
  // only means that no missing way was reported.
  if (isHangFbMap()) return visit(npcId, how), false;
  const bool noWay = travelPorts.mapMove({.mapId = place->mapid,
                                          .to = {place->tx, place->ty},
                                          .onArrive = [npcId, how] { talk(npcId, how); },
                                          .showFly = showFly});
  // The row for the name exists, as npcPlace has already found it.
  if (!noWay)
    ui::showTip(fmt::format("正在前往{}处", gameconfig::npcBaseVo.at(npcId).name),
                {.color = ui::color::green});
  return noWay;
}

void findNPC(int npcId, std::function<void()> onArrive) {
  const ElementposRow* place = npcPlace(npcId);
  if (!place) return;
  const MapCell cell{place->tx, place->ty};
  if (!isHangFbMap())
    return void(travelPorts.mapMove({.mapId = place->mapid, .to = cell, .onArrive = std::move(onArrive)}));
  // The lambda holds copies of the cell, the map and onArrive, because the stage may call it after
  // findNPC has returned.
  leaveStages([=, map = place->mapid] { teleport(map, cell, freeTeleport, onArrive); });
}

void findMonsterAndAttack(int mapId, int monsterTypeId) {
  const MonsterVoRow* monster = gameconfig::monsterVO[monsterTypeId];
  if (!monster) return;
  travelPorts.mapMove(
      {.mapId = mapId, .to = placeOf(*monster), .kind = Walk::monster, .onArrive = fightUnlessFighting});
}

void findRandMonsterAndAttack(int mapId) {
  travelPorts.clear_mapMove();
  const std::optional<MapCell> place = getRandomPtByMapID(mapId);
  if (!place) return;
  travelPorts.mapMove({.mapId = mapId, .to = *place, .kind = Walk::monster, .onArrive = fightUnlessFighting});
}

void findMonsterAndTouch(int monsterTypeId) {
  // Two steps: findCollect walks there and reports which object it found, and only then is the
  // gathering requested for that one.
  travelPorts.findCollect(monsterTypeId, [](std::int64_t monster) { travelPorts.send_Collect(monster); });
}

// --- Places ---

bool checkNPCNearMyself(int npcId) {
  const NpcBaseVoRow* npc = gameconfig::npcBaseVo[npcId];
  return npc && isNear(npc->mapid, placeOf(*npc));
}

bool checkMonsterNearMyself(int mapId, MapCell place) {
  if (!isNear(mapId, place)) return false;
  ui::showTip("已经在附近不用再传送");
  return true;
}

std::optional<MapCell> getRandomPtByMapID(int mapId) {
  const MapClientVoRow* map = gameconfig::mapClientVO[mapId];
  if (!map) return std::nullopt;
  const auto areas = gameconfig::randomAreas(map->carryRandom);
  if (areas.empty()) return MapCell{map->liveMapX, map->liveMapY};

  static std::minstd_rand random{freshSeed()};
  // Yields 0 to count - 1, and 0 for a count of 1 or less, which also avoids a division by zero.
  // So the high corner is left out unless an axis has no extent: low {10, 20} and high {14, 20}
  // give x from 10 to 13 and y = 20.
  const auto below = [](int count) { return count > 1 ? static_cast<int>(random() % count) : 0; };
  const auto& [low, high] = areas[below(static_cast<int>(areas.size()))];
  return MapCell{low.x + below(high.x - low.x), low.y + below(high.y - low.y)};
}

std::optional<MapCell> zhanshiGatePt(int mapId, bool isParent) {
  const auto& gates = isParent ? gameconfig::transferParMap : gameconfig::transferChildMap;
  const MapTransferVoRow* gate = gates[mapId];
  return gate ? std::optional(MapCell{gate->mapX, gate->mapY}) : std::nullopt;
}

void setTargetPointInfo(std::optional<MapCell> target, std::vector<MapCell> path) {
  GameGlobal.targetPoint = target;
  // The length must be read before the path is moved away in the next step.
  GameGlobal.targetPathLen = static_cast<int>(path.size());
  GameGlobal.targetPath = std::move(path);
  if (!target) Dispatcher::dispatchEvent(EventType::SMALL_MAP_CLEAR_PATH);
}

// --- Links ---

void onHandleOperate(std::string_view operate, bool isGuide) {
  const auto parts = split(trim(operate), "|");
  // Reads one part as a number. A part that is absent, doesn't begin with a number or overflows
  // int gives nothing; characters after the digits are ignored, so "12a" counts as 12.
  const auto number = [&parts](std::size_t place) {
    std::optional<int> found;
    if (place >= parts.size()) return found;
    int value = 0;
    const std::string_view text = trim(parts[place]);
    if (std::from_chars(text.data(), text.data() + text.size(), value).ec == std::errc()) found = value;
    return found;
  };
  const std::optional<int> code = number(0), argument = number(1);
  // An argument that is the id of an NPC wins over the code. For "285|1" the code is 285 and the
  // argument 1: if there is an NPC 1 the player goes to him, otherwise the event carries 285 and
  // 1. Without an argument the code goes out alone.
  if (argument && gameconfig::npcBaseVo[*argument]) {
    visitNpc(*argument);
  } else if (code) {
    Dispatcher::dispatchEvent(EventType::DO_CONFIG_EVENT, {*code, argument, isGuide});
  }
}

}  // namespace GameUtil
