// Entering maps, walking on them, changing them, and picking up what lies there.
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/proto/move.h"
#include "practice/answers.h"
#include "practice/items.h"
#include "practice/role.h"
#include "practice/server.h"
#include "practice/world.h"

namespace practice {
namespace {

constexpr std::int32_t kBagFull = 204;  // error text of the client

void enter(Player& player, const m_map_enter_tos&) {
  if (!player.character) return player.send(m_map_enter_toc{.reason = "请先选择角色"});
  player.leaveMap();
  p_role_pos& pos = player.role().pos;
  Map& map = player.server.map(pos.map_id);
  if (!map.ways.isWalkable(pos.pos.tx, pos.pos.ty)) {
    const MapCell free = map.near({pos.pos.tx, pos.pos.ty}, 1);
    pos.pos = {static_cast<std::uint8_t>(free.tx), static_cast<std::uint8_t>(free.ty), pos.pos.dir};
  }

  m_map_enter_toc reply{.succ = true, .return_self = true, .pos = pos, .role_map_info = onMap(player)};
  for (Player* other : map.players) reply.roles.push_back(onMap(*other));
  for (const Monster& monster : map.monsters) {
    if (monster.alive) reply.monsters.push_back(monster.info);
  }
  for (const auto& [id, thing] : map.drops) reply.dropthings.push_back(thing);
  map.tell(m_map_slice_enter_toc{.roles = {reply.role_map_info}});
  map.enter(player);
  player.send(reply);
  Answers::tell(player, Answer::Moment::enteredMap);
}

/// Where a player arrives on a map; a cell of zeroes asks for the usual place.
p_pos arrival(const MapClientVoRow& row, std::uint8_t tx, std::uint8_t ty) {
  if (tx || ty) return {tx, ty, 4};
  return {static_cast<std::uint8_t>(row.liveMapX), static_cast<std::uint8_t>(row.liveMapY), 4};
}

void changeMap(Player& player, int mapId, std::uint8_t tx, std::uint8_t ty) {
  const MapClientVoRow* row = gameconfig::mapClientVO[mapId];
  if (!player.map || !row) return player.send(m_map_change_map_toc{.mapid = mapId, .reason = "没有这张地图"});
  player.leaveMap();
  p_role_pos& pos = player.role().pos;
  pos.map_id = mapId;
  pos.pos = arrival(*row, tx, ty);
  player.send(m_map_change_map_toc{.succ = true, .mapid = mapId, .tx = pos.pos.tx, .ty = pos.pos.ty});
}

void transfer(Player& player, const m_map_transfer_tos& ask) {
  const MapClientVoRow* row = gameconfig::mapClientVO[ask.mapid];
  if (!player.map || !row)
    return player.send(m_map_transfer_toc{.error_code = 2, .reason = "不能传送到那里"});
  player.send(m_map_transfer_toc{.succ = true});
  if (ask.mapid != player.map->id) return changeMap(player, ask.mapid, ask.tx, ask.ty);
  p_pos& pos = player.role().pos.pos;
  pos = arrival(*row, ask.tx, ask.ty);
  player.send(m_map_change_pos_toc{.tx = pos.tx, .ty = pos.ty, .change_type = ask.change_type});
  player.map->tell(m_move_sync_toc{.roleid = player.id(), .pos = pos}, &player);
}

void walk(Player& player, const m_move_walk_tos& ask) {
  if (!player.map) return;
  p_pos& pos = player.role().pos.pos;
  if (player.map->ways.isWalkable(ask.pos.tx, ask.pos.ty))
    pos = ask.pos;
  else
    player.send(m_move_sync_toc{.roleid = player.id(), .pos = pos});
}

void pickUp(Player& player, const m_map_dropthing_pick_tos& ask) {
  if (!player.map) return;
  auto& drops = player.map->drops;
  const auto found = drops.find(ask.dropthingid);
  // Somebody was quicker: the client takes it away without a word.
  if (found == drops.end()) return player.send(m_map_dropthing_quit_toc{.dropthingid = ask.dropthingid});
  const p_map_dropthing thing = found->second;
  if (!thing.ismoney && !giveItem(player, thing.goodstypeid, thing.num, true))
    return player.send(m_map_dropthing_pick_toc{.reason = kBagFull, .dropthingid = thing.id});
  drops.erase(found);
  if (thing.ismoney) gainSilver(player, thing.money);
  player.send(m_map_dropthing_pick_toc{.succ = true,
                                       .add_money = thing.money,
                                       .money = static_cast<std::int32_t>(player.role().attr.silver_bind),
                                       .dropthingid = thing.id,
                                       .num = thing.num});
  player.map->tell(m_map_dropthing_quit_toc{.dropthingid = thing.id}, &player);
}

const Answers maps = {
    on(enter),
    on(transfer),
    on(walk),
    on(pickUp),
    on([](Player& player, const m_map_change_map_tos& ask) { changeMap(player, ask.mapid, ask.tx, ask.ty); }),
    on([](Player& player, const m_move_walk_path_tos& ask) {
      if (!player.map) return;
      const m_move_walk_path_toc seen{
          .roleid = player.id(), .tx = ask.tx, .ty = ask.ty, .walk_path = ask.walk_path};
      player.map->tell(seen, &player);
    }),
};

}  // namespace
}  // namespace practice
