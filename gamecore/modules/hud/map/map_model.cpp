/*
 * Keeps one boss sign for each monster type and announces a change once it is stored, so a
 * listener that reads the list back finds the new state. Clearing the list announces nothing. The
 * two place lists are not kept but picked from the tables at each call.
 */
#include "gamecore/modules/hud/map/map_model.h"

#include "gamecore/config/tables/elementpos.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/hud/map/map_events.h"

void MapModel::initBossSignList(std::span<const p_boss_sign_info> all) {
  boss_sign_list.clear();
  // If a type occurs twice, the later sign wins.
  for (const p_boss_sign_info& sign : all) boss_sign_list[sign.typeid_] = sign;
  Dispatcher::dispatchEvent(EventType::SMALL_MAP_BOSS_SIGN_UPDATE);
}

void MapModel::updateBossSignList(const p_boss_sign_info& sign) {
  // Also adds a type that the full list did not contain.
  boss_sign_list[sign.typeid_] = sign;
  Dispatcher::dispatchEvent(EventType::SMALL_MAP_BOSS_SIGN_UPDATE);
}

std::vector<const ElementposRow*> MapModel::validNpcs() {
  std::vector<const ElementposRow*> valid;
  for (const ElementposRow* place : gameconfig::elementmapnpc[GameGlobal.map.mapId])
    if (const NpcBaseVoRow* npc = gameconfig::npcBaseVo[place->id]; npc && npc->isShowInSmallMap)
      valid.push_back(place);
  return valid;
}

// Asks only for a row, with no flag for the small map as NPCs have.
std::vector<const ElementposRow*> MapModel::validMonsters() {
  std::vector<const ElementposRow*> valid;
  for (const ElementposRow* place : gameconfig::elementmapmonster[GameGlobal.map.mapId])
    if (gameconfig::monsterVO[place->id]) valid.push_back(place);
  return valid;
}
