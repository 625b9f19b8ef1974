// No map keeps a player who can enter it: an exit leads on to a town, or a button takes him out.
#include <set>

#include "gamecore/config/entry_price.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/config/tables/map_transfer.h"
#include "gamecore/config/tables/yewai_boss_vo2.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/grid.h"
#include "gamecore/modules/family/familyMap/family_map_model.h"
#include "gamecore/scene/combat/journey.h"
#include "practice/travel.h"
#include "tests/support/game_test.h"

namespace {

constexpr int town = 100001;

/// Into which a portal, an NPC or a boss's page leads. Private maps end by themselves.
std::set<int> publicMaps() {
  constexpr int palaceHall = 10532, arena = 66002;  // both behind their guards
  std::set<int> maps = {palaceHall, arena, FamilyMapModel::familyMap};
  for (const MapTransferRow& way : gameconfig::mapTransfer) maps.insert(way.mapid);
  for (const MapServerVoRow& map : gameconfig::mapServerVO)
    if (gameconfig::gatekeeperOf(map.map_id) || gameconfig::realmBossOfMap[map.map_id])
      maps.insert(map.map_id);
  std::erase_if(maps, [](int id) {
    const MapServerVoRow* map = gameconfig::mapServerVO[id];
    return !map || !gameconfig::mapClientVO[id] ||
           (map->is_copy != MapKind::openGround && map->is_copy != MapKind::farming);
  });
  return maps;
}

using WaysOut = GameTest;

TEST_F(WaysOut, EveryMapThatOneCanEnterHasOne) {
  enter({.veteran = true});
  for (const int map : publicMaps()) {
    if (SkillModule::findExit(map, town) || map == town) continue;
    practice::sendTo(onServer(), map);
    ASSERT_TRUE(until([map] { return GameGlobal.map.mapId == map; }, 5));
    pass(1.5);
    EXPECT_TRUE(sees("退出")) << map << " " << GameGlobal.map.name;
  }
}

TEST_F(WaysOut, NoneStandsWherePlayersArrive) {
  for (const MapTransferRow& way : gameconfig::mapTransfer) {
    const MapClientVoRow* map = gameconfig::mapClientVO[way.fromMapId];
    if (!map) continue;
    const MapCell exit{way.childMapX, way.childMapY}, arrival{map->liveMapX, map->liveMapY};
    EXPECT_GT(getGridDistance(exit, arrival), 1) << way.id << " " << map->mapName;
  }
}

}  // namespace
