// The maps that NPCs let players into: what the entry costs, and the list of their bosses.
#include "gamecore/config/entry_price.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/proto/copy.h"
#include "gamecore/proto/dabao_fb.h"
#include "practice/bosses/boss_respawns.h"
#include "practice/rules.h"

namespace practice {
namespace {

using gameconfig::gatekeeperOf;

// The price is looked up for the player's VIP level. Parts that are zero are left out, so the list
// may be empty.
Things entryCost(Player& player, int mapId) {
  const auto price = gameconfig::entryPrice(mapId, player.vip());
  Things cost;
  if (price.item) cost.push_back(item(price.item, price.num));
  if (price.boundGold) cost.push_back(boundGold(price.boundGold));
  if (price.gold) cost.push_back(gold(price.gold));
  return cost;
}

void enterLootMap(Player& player, const m_copy_enter_tos& ask) {
  const MapServerVoRow& map = found(gameconfig::mapServerVO[ask.map_id], Error::noSuchMap);
  require(player.map, "请稍候");  // he is on his way to another
  requireAlive(player);
  requireLevel(player, map.enter_min_level, map.enter_min_grade);
  // Payment stands after the checks and before the journey, so a player whom they turn away has
  // paid nothing.
  pay(player, entryCost(player, map.map_id));
  sendTo(player, map.map_id);
}

void leaveLootMap(Player& player, const m_copy_quit_tos&) {
  // The map's id is read before sendBack moves the player on.
  player.send(m_copy_quit_toc{.map_id = player.map->id});
  sendBack(player);
}

p_map_boss_info bossInfo(const Map& map, const Monster& boss) {
  if (boss.alive) return {.typeid_ = boss.info.typeid_, .state = 1};
  // Its own wait stands still while nobody is there.
  const int backAt = bossBackAt(map.server, boss.info.typeid_);
  // A time of 0 from bossBackAt means that none is known; then the remaining wait is added to the
  // present and rounded up, so 100.2 and a wait of 60 give 161.
  return {.typeid_ = boss.info.typeid_,
          .time = backAt ? backAt : static_cast<int>(std::ceil(map.server.now() + boss.wait))};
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
  // The callback copies the type id, since the death event is a reference that needn't live until
  // the wait is over.
  death.map.after(death.monster.wait, [typeId = death.monster.info.typeid_](Map& map) {
    map.tell(m_dabao_fb_boss_update_toc{.boss_info = {.typeid_ = typeId, .state = 1}});
  });
}

// Entering and leaving are answered here just for maps with a gatekeeper, while the list of bosses
// is given on whatever map the player is.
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
