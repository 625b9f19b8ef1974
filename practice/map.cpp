// Entering maps, walking on them, changing them, and picking up what lies there.
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/proto/move.h"
#include "practice/answers.h"
#include "practice/items.h"
#include "practice/role.h"
#include "practice/server.h"
#include "practice/travel.h"
#include "practice/wealth.h"

namespace practice {
namespace {

constexpr std::int32_t kBagFull = 204;  // error text of the client

/// False when a feature has taken the journey over.
bool mayTravel(Player& player, Travelling journey) {
  // The player must already be on a map, and the target needs a row in the client's table.
  require(player.map && gameconfig::mapClientVO[journey.mapId], Error::noSuchMap);
  requireAlive(player);
  consult(player, journey);
  // Features are consulted first and may take the player off his map; an empty `map` is how that
  // shows here.
  return player.map != nullptr;
}

void changeMap(Player& player, const m_map_change_map_tos& ask) {
  if (mayTravel(player, {.mapId = ask.mapid})) sendTo(player, ask.mapid, {ask.tx, ask.ty});
}

/// On their way, so that whoever comes onto the map sees them walk on.
struct Walk {
  // The cell where the walk last saw him. `showWalk` compares it with where he stands now.
  MapCell here;
  std::vector<std::uint8_t> ahead;  // the cells to come, x and y in turn
};
// Kept per map, by role id. Leaving the map removes the entry, so no path is carried over to the
// next map.
struct Walks {
  std::map<double, Walk> byRole;
};

// Drops the cells that lie behind him. With 5,5 6,5 7,5 ahead and the player on 6,5, only 7,5
// remains. On a cell that isn't part of the path, the path stays as it is.
void follow(Player& player, Walk& walk) {
  walk.here = cellOf(player.role().pos.pos);
  // The bound ignores a single coordinate left over at the end, since the client sends the list.
  for (std::size_t i = 0; i + 1 < walk.ahead.size(); i += 2)
    if (MapCell{walk.ahead[i], walk.ahead[i + 1]} == walk.here) {
      walk.ahead.erase(walk.ahead.begin(), walk.ahead.begin() + static_cast<std::ptrdiff_t>(i) + 2);
      return;
    }
}

void showWalk(Player& player, const Looks& looks) {
  if (!player.map) return;
  const auto& walks = player.map->state<Walks>().byRole;
  const auto walk = walks.find(player.id());
  // If he was moved by other means since his last step, the path no longer starts from his place
  // and isn't shown.
  if (walk != walks.end() && walk->second.here == cellOf(player.role().pos.pos))
    looks.role.last_walk_path = walk->second.ahead;
}

void teleport(Player& player, const m_map_transfer_tos& ask) {
  if (!mayTravel(player, {.mapId = ask.mapid, .teleport = true, .changeType = ask.change_type})) return;
  // Sent before the journey itself, so the client hears that it succeeded before anything the new
  // place sends.
  player.send(m_map_transfer_toc{.succ = true});
  const MapCell cell{ask.tx, ask.ty};
  // On the same map a jump is enough, to a free cell found for the one asked for; another map
  // means leaving this one.
  if (ask.mapid == player.map->id)
    jumpTo(player, player.map->freeCell(cell), ask.change_type);
  else
    sendTo(player, ask.mapid, cell);
}

void walk(Player& player, const m_move_walk_tos& ask) {
  if (!player.map) return;
  p_pos& pos = player.role().pos.pos;
  // A step onto a cell that can't be walked on changes nothing here, and the client is told the
  // last valid position.
  if (!player.map->ways.isWalkable(ask.pos.tx, ask.pos.ty))
    return player.send(m_move_sync_toc{.roleid = player.id(), .pos = pos});
  pos = ask.pos;
  // A step without an announced path makes an empty entry, in which only the present cell is
  // noted.
  follow(player, player.map->state<Walks>().byRole[player.id()]);
}

void pickUp(Player& player, const m_map_dropthing_pick_tos& ask) {
  if (!player.map) return;
  Map& map = *player.map;
  auto& drops = map.drops;
  const auto found = drops.find(ask.dropthingid);
  // Somebody was quicker: the client takes it away without a word.
  if (found == drops.end() || !isFor(found->second, player))
    return player.send(m_map_dropthing_quit_toc{.dropthingid = ask.dropthingid});
  // A copy, because removing the drop below ends the entry, while the messages still need its
  // values.
  const p_map_dropthing thing = found->second;
  // The item is handed over before the drop is removed, so with a full bag it stays on the ground
  // and can be picked up later.
  if (!thing.ismoney && !giveItem(player, thing.goodstypeid, thing.num, true))
    return player.send(m_map_dropthing_pick_toc{.reason = kBagFull, .dropthingid = thing.id});
  map.removeDrop(thing.id, &player);
  // Paid before the reply is put together, which reports the new total.
  if (thing.ismoney) give(player, {silver(thing.money)});
  player.send(m_map_dropthing_pick_toc{.succ = true,
                                       .add_money = thing.money,
                                       .money = static_cast<std::int32_t>(player.role().attr.silver),
                                       .dropthingid = thing.id,
                                       .num = thing.num});
}

const Answers maps = {
    onAnyTime([](Player& player, const m_map_enter_tos&) {
      player.character ? arrive(player) : player.send(m_map_enter_toc{.reason = "请先选择角色"});
    }),
    on(changeMap, refusedIn<m_map_change_map_toc>),
    on(teleport,
       [](Player& player, const auto&, const Refusal& refusal) {
         constexpr int asTheReasonSays = 2;
         player.send(m_map_transfer_toc{.error_code = asTheReasonSays, .reason = refusal.reason()});
       }),
    on(walk),
    on(pickUp),
    on([](Player& player, const m_move_walk_path_tos& ask) {
      if (!player.map) return;
      const m_move_walk_path_toc seen{
          .roleid = player.id(), .tx = ask.tx, .ty = ask.ty, .walk_path = ask.walk_path};
      player.map->tell(seen, &player);
      // A new path replaces the old one entirely. `follow` then fills in the present cell and cuts
      // off the start of the path if he already stands on it.
      Walk& walk = player.map->state<Walks>().byRole[player.id()] = {.ahead = ask.walk_path};
      follow(player, walk);
    }),
    when(showWalk),
    whenLeaving([](Player& player) { player.map->state<Walks>().byRole.erase(player.id()); }),
};

}  // namespace
}  // namespace practice
