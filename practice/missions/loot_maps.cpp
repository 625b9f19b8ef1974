// The maps that NPCs let players into: what the entry costs, and the list of their bosses.
#include "gamecore/config/row_readers.h"
#include "gamecore/config/tables/map_enter_ext.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/npc_enter_map.h"
#include "gamecore/proto/copy.h"
#include "gamecore/proto/dabao_fb.h"
#include "practice/rules.h"

namespace practice {
namespace {

/// The first NPC who leads there, or null.
const NpcEnterMapRow* gatekeeperOf(int mapId) {
  for (const NpcEnterMapRow& npc : gameconfig::npcEnterMap) {
    const auto floors = gameconfig::npcFloors(npc);
    if ((mapId != 0 && npc.map_id == mapId) || std::ranges::count(floors, mapId, &gameconfig::NpcFloor::map))
      return &npc;
  }
  return nullptr;
}

Things entryCost(Player& player, const MapServerVoRow& map) {
  Things cost;
  const NpcEnterMapRow& npc = found(gatekeeperOf(map.map_id));
  if (const auto scrolls = gameconfig::numbers(map.enter_cost_item); scrolls.size() == 2)
    cost.push_back(item(static_cast<int>(scrolls[0]), scrolls[1]));
  else if (npc.cost_id != 0)
    cost.push_back(item(npc.cost_id, npc.cost_num));
  if (const auto money = gameconfig::numbers(map.enter_cost_money); money.size() == 2)
    cost.push_back(boundGold(money[1]));
  const MapEnterExtRow* rule = gameconfig::mapEnterExt[map.map_id];
  if (rule && player.vip() < rule->need_vip)
    cost.push_back(gold(gameconfig::numbers(rule->vip_cost_money).at(1)));
  return cost;
}

void enterLootMap(Player& player, const m_copy_enter_tos& ask) {
  const MapServerVoRow& map = found(gameconfig::mapServerVO[ask.map_id], Error::noSuchMap);
  requireLevel(player, map.enter_min_level, map.enter_min_grade);
  pay(player, entryCost(player, map));
  sendTo(player, map.map_id);
}

void leaveLootMap(Player& player, const m_copy_quit_tos&) {
  player.send(m_copy_quit_toc{.map_id = player.map->id});
  sendBack(player);
}

p_map_boss_info bossInfo(const Map& map, const Monster& boss) {
  return {.typeid_ = boss.info.typeid_,
          .state = boss.alive,
          .time = boss.alive ? 0 : static_cast<int>(std::ceil(map.server.now() + boss.wait))};
}

void listBosses(Player& player, const m_dabao_fb_boss_tos&) {
  m_dabao_fb_boss_toc reply;
  for (const Monster& monster : found(player.map, Error::badRequest).monsters)
    if (monster.row->bossType) reply.boss_list.push_back(bossInfo(*player.map, monster));
  player.send(reply);
}

void announceBoss(Server&, const MonsterDied& death) {
  if (!death.monster.row->bossType || !gatekeeperOf(death.map.id)) return;
  death.map.tell(m_dabao_fb_boss_update_toc{.boss_info = bossInfo(death.map, death.monster)});
  death.map.after(death.monster.wait, [typeId = death.monster.info.typeid_](Map& map) {
    map.tell(m_dabao_fb_boss_update_toc{.boss_info = {.typeid_ = typeId, .state = 1}});
  });
}

const Answers lootMaps = {
    onIf([](Player&, const m_copy_enter_tos& ask) { return gatekeeperOf(ask.map_id) != nullptr; },
         enterLootMap),
    onIf([](Player& player, const m_copy_quit_tos&) { return player.map && gatekeeperOf(player.map->id); },
         leaveLootMap),
    on(listBosses),
    when(announceBoss),
    when([](Server&, const MapOpened& opened) {
      if (gatekeeperOf(opened.map.id)) opened.map.costsEntry = true;
    }),
};

}  // namespace
}  // namespace practice
