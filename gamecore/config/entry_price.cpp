/*
 * Gathers the price of entering a map from several tables. The scrolls come from one source, the
 * first that names them: the temple's first section or else the map's rules, and after these the
 * gatekeeper. Bound gold and gold are looked up independently of that, and whatever no table names
 * stays 0.
 */
#include "gamecore/config/entry_price.h"

#include <algorithm>

#include "gamecore/config/row_readers.h"
#include "gamecore/config/tables/map_enter_ext.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/config/tables/npc_enter_map.h"
#include "gamecore/config/tables/shendian.h"

namespace gameconfig {
namespace {

/// Of a cell of two numbers; 0 in any other.
int secondOf(std::string_view cell) {
  const auto pair = numbers(cell);
  return pair.size() == 2 ? static_cast<int>(pair[1]) : 0;
}

std::string_view scrollsOf(int mapId) {
  // A temple is paid for in its first section.
  if (const ShendianRow* section = shendian[mapId])
    if (const ShendianRow* first = temples[section->hard_lv][1]) return first->enter_item;
  const MapServerVoRow* rules = mapServerVO[mapId];
  return rules ? rules->enter_cost_item : "";
}

}  // namespace

EntryPrice entryPrice(int mapId, int vipLevel) {
  EntryPrice price;
  // Anything but exactly two numbers counts as no scroll price, and the gatekeeper is asked
  // instead, even for a temple.
  if (const auto scrolls = numbers(scrollsOf(mapId)); scrolls.size() == 2) {
    price.item = static_cast<int>(scrolls[0]);
    price.num = static_cast<int>(scrolls[1]);
  } else if (const NpcEnterMapRow* npc = gatekeeperOf(mapId)) {
    price.item = npc->cost_id;
    price.num = npc->cost_num;
  }
  if (const MapServerVoRow* rules = mapServerVO[mapId]) price.boundGold = secondOf(rules->enter_cost_money);
  const MapEnterExtRow* rule = mapEnterExt[mapId];
  // A player exactly at need_vip pays no gold.
  if (rule && vipLevel < rule->need_vip) price.gold = secondOf(rule->vip_cost_money);
  return price;
}

// Goes through the rows in table order; a row matches by its own map or by one of the floors it
// offers.
const NpcEnterMapRow* gatekeeperOf(int mapId) {
  for (const NpcEnterMapRow& npc : npcEnterMap)
    if ((mapId != 0 && npc.map_id == mapId) || std::ranges::count(npcFloors(npc), mapId, &NpcFloor::map))
      return &npc;
  return nullptr;
}

}  // namespace gameconfig
