/*
 * Moves characters between public maps and private ones. For a client this has two halves: sendTo
 * takes the player off the old map and writes the goal into role().pos and player.instance, and
 * arrive later reads both and puts the player there. WayBack holds the public place during a
 * private stay, from which sendBack, or forgetInstance for someone absent, restores it.
 */
#include "practice/travel.h"

#include <limits>

#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/proto/move.h"
#include "practice/attributes.h"
#include "practice/days.h"
#include "practice/deeds.h"
#include "practice/earned.h"
#include "practice/role.h"
#include "practice/server.h"

namespace practice {
namespace {

constexpr double kPlaceKept = 5 * kMinute, kUntilItEnds = std::numeric_limits<double>::infinity();

struct MapName {
  std::string name;
};

/// Where a character stood before it went into a private map; map 0 while it is on a public one.
struct WayBack {
  int mapId = 0;
  p_pos pos;
  bool toFarm = false;
};

m_map_enter_toc sightOf(Player& player, Map& map) {
  m_map_enter_toc reply{
      .succ = true, .return_self = true, .pos = player.role().pos, .role_map_info = onMap(player)};
  // In arrive the player isn't on the list at this point, so only the others are added.
  for (Player* other : map.players) reply.roles.push_back(onMap(*other));
  for (const Monster& monster : map.monsters) {
    if (monster.alive) reply.monsters.push_back(monster.info);
  }
  reply.dropthings = map.dropsInSight(player);
  happen(player, Arriving{map, reply});
  return reply;
}

/// For companions, every private map is one to join their friends on.
void requireEntry(Player& player, From from) {
  if (from == From::openGround && !player.isCompanion()) requireOpenGround(player);
}

const Answers lostRuns = {when([](Server& server, const ServerStarted&) {
  server.visitAll([](Player& player) {
    if (player.kept<WayBack>().mapId == 0) return;
    // Read before forgetInstance, which overwrites the position with the public one.
    const int lost = player.role().pos.map_id;
    forgetInstance(player);
    happen(player, RunLost{lost});
  });
})};

}  // namespace

p_pos arrivalOn(int mapId, MapCell cell) {
  const MapClientVoRow* row = gameconfig::mapClientVO[mapId];
  if (cell.tx == 0 && cell.ty == 0 && row) cell = {row->liveMapX, row->liveMapY};
  return posOf(cell);
}

void requireOpenGround(Player& player) {
  // A player between two maps has no map and is refused too.
  require(player.map && (!player.instance || player.instance->isFarm), "请先离开当前副本");
  requireAlive(player);
}

Map& openInstance(Player& player, int mapId, double seconds, From from) {
  require(gameconfig::mapClientVO[mapId], Error::noSuchMap);
  requireEntry(player, from);
  Map& map = player.server.addPrivateMap(mapId);
  map.from = from;
  if (seconds > 0) map.endIn(seconds);
  return map;
}

Map& openForAll(Player& player, int mapId, const std::string& name, const std::function<void(Map&)>& furnish,
                From from) {
  requireEntry(player, from);
  for (Map& open : player.server.privateMaps()) {
    // An endTime of 0 means no end. A map whose time is over may still be listed, but nobody new
    // is let into it.
    const bool ends = open.endTime != 0 && open.endTime <= player.server.now();
    if (open.id == mapId && open.state<MapName>().name == name && !ends) return open;
  }
  Map& map = openInstance(player, mapId, 0, from);
  map.state<MapName>().name = name;
  map.keptUntil = kUntilItEnds;
  furnish(map);
  return map;
}

void sendTo(Player& player, Map& map, MapCell cell) {
  if (map.isPrivate && player.instance != &map) requireEntry(player, map.from);
  // Has to be read before player.instance is replaced below.
  const bool fromFarm = player.instance && player.instance->isFarm;
  if (player.instance && player.instance != &map) settle(*player.instance, player);
  player.leaveMap();
  p_role_pos& pos = player.role().pos;
  WayBack& back = player.kept<WayBack>();
  // Only the first private map records the place that is left. From public map 1 through private
  // map 2 to private map 3, the way back is still map 1. A public goal clears it.
  if (!map.isPrivate)
    back = {};
  else if (back.mapId == 0)
    back = {pos.map_id, pos.pos};
  // Carried along from one private map to the next; going to the farm itself or to a public map
  // ends it.
  back.toFarm = map.isPrivate && !map.isFarm && (back.toFarm || fromFarm);
  player.instance = map.isPrivate ? &map : nullptr;
  pos.map_id = map.id;
  pos.pos = arrivalOn(map.id, cell);
  player.send(m_map_change_map_toc{.succ = true, .mapid = map.id, .tx = pos.pos.tx, .ty = pos.pos.ty});
  if (player.isCompanion()) arrive(player);
}

void sendTo(Player& player, int mapId, MapCell cell) {
  require(gameconfig::mapClientVO[mapId], Error::noSuchMap);
  sendTo(player, player.server.map(mapId), cell);
}

void reviveOnLeaving(Player& player) {
  if (player.role().fight.hp <= 0) refreshAttributes(player, {.heal = true});
}

void sendBack(Player& player) {
  const bool isOnOpenGround = !player.instance || player.instance->isFarm;
  if (!player.map && isOnOpenGround) return;
  reviveOnLeaving(player);
  // The flag is cleared before the event, so a listener that sends the player on doesn't carry it
  // along. If no listener changes the instance, the ordinary way back is taken.
  if (std::exchange(player.kept<WayBack>().toFarm, false)) {
    const Map* left = player.instance;
    happen(player, BackToFarm{});
    if (player.instance != left) return;
  }
  const WayBack back = player.kept<WayBack>();
  sendTo(player, back.mapId ? back.mapId : player.role().pos.back_home_map_id, cellOf(back.pos));
}

Place openGroundOf(Player& player) {
  const WayBack& back = player.kept<WayBack>();
  return back.mapId ? Place{back.mapId, back.pos} : Place{player.role().pos.map_id, player.role().pos.pos};
}

bool wasFarming(Player& player) { return player.kept<WayBack>().toFarm; }

void jumpTo(Player& player, MapCell cell, int changeType) {
  p_pos& pos = player.role().pos.pos;
  pos = arrivalOn(player.role().pos.map_id, cell);
  player.send(
      m_map_change_pos_toc{.tx = pos.tx, .ty = pos.ty, .change_type = static_cast<std::uint8_t>(changeType)});
  if (player.map) player.map->tell(m_move_sync_toc{.roleid = player.id(), .pos = pos}, &player);
}

void arrive(Player& player) {
  p_role_pos& pos = player.role().pos;
  // A client that is already there only asks to see the map again.
  const bool again = player.map != nullptr;
  // Off the list first, or sightOf would show the player among the others and map.enter would come
  // on top of the old entry.
  if (again) std::erase(player.map->players, &player);
  Map& map = player.instance ? *player.instance : player.server.map(pos.map_id);
  // A client that asks again keeps its cell; only a newcomer is moved to a free one.
  if (const MapCell free = again ? cellOf(pos.pos) : map.freeCell(cellOf(pos.pos)); free != cellOf(pos.pos))
    pos.pos = posOf(free);

  const m_map_enter_toc reply = sightOf(player, map);
  map.tell(m_map_slice_enter_toc{.roles = {reply.role_map_info}});
  map.enter(player);
  player.send(reply);
  if (!player.isCompanion()) {
    happen(player, Moment::entered);
    // Greets once for each login, on the first arrival.
    if (!std::exchange(player.loggedIn, true)) greet(player);
  }
  // A listener above may already have sent the player elsewhere. The deed and the hook are for a
  // new arrival that is still on this map.
  if (again || player.map != &map) return;
  did(player, Deeds::enteredMap, 1, map.id);
  // Runs a copy, so a hook may replace or clear map.onEnter while it is running.
  if (const auto hook = map.onEnter) hook(player);
}

void keepPlace(Player& player) {
  if (!player.instance || player.isCompanion()) return;
  player.instance->awaited.insert(player.id());
  Map& map = *player.instance;
  // The latest of the three wins. At time 1000, a map that ends at 1120 is kept until 1300, and
  // one from openForAll stays at infinity.
  map.keptUntil =
      std::max({map.keptUntil, player.server.now() + kPlaceKept, static_cast<double>(map.endTime)});
}

void sendBackAbsent(Map& map) {
  // Emptying the list also keeps returnToPlace from putting anyone back here.
  for (const double role : std::exchange(map.awaited, {}))
    map.server.visit(role, [](Player& player) { forgetInstance(player); });
}

void returnToPlace(Player& player) {
  for (Map& map : player.server.privateMaps())
    if (map.awaited.erase(player.id()) > 0) player.instance = &map;
}

void forgetInstance(Character& character) {
  // The exchange makes a second call harmless: it finds map 0 and leaves the position alone.
  const WayBack back = std::exchange(character.kept<WayBack>(), {});
  if (back.mapId == 0) return;
  p_role& role = character.role();
  role.pos.map_id = back.mapId;
  role.pos.pos = back.pos;
  if (role.fight.hp <= 0) role.fight.hp = role.fight.max_hp;  // as whoever is sent back
}

}  // namespace practice
