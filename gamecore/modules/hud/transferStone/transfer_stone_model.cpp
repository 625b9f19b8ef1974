/*
 * Answers where the teleport stones lead and who may enter, straight from the config tables and
 * without state of its own. The lists are built by group, and the pointers in them lead to the
 * table's rows. The name on a button and the refusal both look up the map through
 * getServerMapDataById, so they rest on the same conditions.
 */
#include "gamecore/modules/hud/transferStone/transfer_stone_model.h"

#include <fmt/format.h>

#include <algorithm>
#include <set>

#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/stores/my_role.h"

namespace TransferStoneModel {
namespace {

// The id is tried as a map first and as an NPC only if there is no such map; an NPC yields the row
// of the map he stands on. An id that is neither gives null, which callers must expect.
template <class Table>
auto rowOfMapOrNpc(const Table& maps, int id) {
  const auto* map = maps[id];
  const NpcBaseVoRow* npc = map ? nullptr : gameconfig::npcBaseVo[id];
  return npc ? maps[npc->mapid] : map;
}

}  // namespace

std::vector<Destinations> getAllMapList() {
  // The set drops repeats and sorts: rows of the types 4, 1, 4, 2 give the groups 1, 2, 4.
  std::set<int> groups;
  for (const NewcomerRollRow& row : gameconfig::newcomerRoll) groups.insert(row.mapTypeID);
  std::vector<Destinations> all;
  for (const int group : groups) all.push_back(getMapListByType(group));
  return all;
}

Destinations getMapListByType(int group) {
  const auto& listed = gameconfig::transferStoneConfig[group];
  // The pointers are copied so that sorting leaves the config table's own order alone.
  Destinations rows(listed.begin(), listed.end());
  std::ranges::sort(rows, {}, &NewcomerRollRow::id);
  return rows;
}

const MapServerVoRow* getServerMapDataById(int id) { return rowOfMapOrNpc(gameconfig::mapServerVO, id); }
const MapClientVoRow* getMapDetailById(int id) { return rowOfMapOrNpc(gameconfig::mapClientVO, id); }

std::string getMapName(const NewcomerRollRow& destination) {
  // Other groups skip the lookup and keep the plain name. Where both conditions exist the grade
  // wins: grade 2 with level 80 shows only the 2.
  const MapServerVoRow* map =
      destination.mapTypeID == UNSAFE_TYPE ? getServerMapDataById(destination.mapID) : nullptr;
  if (map && map->enter_min_grade != 0)
    return fmt::format("{}({}转)", destination.mapName, map->enter_min_grade);
  if (map && map->enter_min_level != 0)
    return fmt::format("{}({})", destination.mapName, map->enter_min_level);
  return std::string(destination.mapName);
}

std::string refusalOf(const NewcomerRollRow& destination) {
  // The first reason found is the one told: the same map, then the grade, then the level. Without
  // a server row only the first can apply.
  if (destination.mapID == GameGlobal.map.mapId) return "当前已在目标地图";
  const MapServerVoRow* map = getServerMapDataById(destination.mapID);
  if (map && myRole.grade < map->enter_min_grade)
    return fmt::format("人物转生等级达到{}转才能进入", map->enter_min_grade);
  if (map && myRole.level < map->enter_min_level)
    return fmt::format("人物等级达到{}级才能进入", map->enter_min_level);
  return "";
}

}  // namespace TransferStoneModel
