/*
 * Checks, for each map that isn't open ground, that its monsters, its NPCs and the boss its
 * section names stand on cells joined on foot to the arrival cell. The cell service loads a map
 * into the MCAstar grid it shares with the test, and a flood fill over that grid gives the set the
 * places are looked up in.
 */
#include <gtest/gtest.h>

#include <set>

#include "gamecore/config/cells.h"
#include "gamecore/config/tables/elementpos.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/config/tables/shendian.h"
#include "gamecore/util/paths.h"
#include "native/map_cell_service.h"
#include "native/mc_astar.h"

namespace {

using Cell = std::pair<int, int>;

// Fills outward in four directions from a stack. A cell is expanded only if it is walkable and new
// to the set, which ends the search. A blocked start gives an empty set, so then even the arrival
// fails.
std::set<Cell> reachableFrom(Cell start, const MCAstar& ways) {
  std::set<Cell> reached;
  for (std::vector<Cell> open = {start}; !open.empty();) {
    const auto [x, y] = open.back();
    open.pop_back();
    if (ways.isWalkable(x, y) && reached.insert({x, y}).second)
      open.insert(open.end(), {{x - 1, y}, {x + 1, y}, {x, y - 1}, {x, y + 1}});
  }
  return reached;
}

TEST(InstanceMaps, WhateverTheTablesPlaceCanBeReachedFromTheArrival) {
  MCAstar ways;
  MapCellService cells(ways);
  cells.setFolder(dataFolder() / "maps");
  for (const MapServerVoRow& map : gameconfig::mapServerVO) {
    if (map.is_copy == MapKind::openGround) continue;
    ASSERT_TRUE(cells.setCurrentMapData(map.map_id));
    const MapClientVoRow& client = *gameconfig::mapClientVO[map.map_id];
    std::vector<Cell> places = {{client.liveMapX, client.liveMapY}};
    for (const auto* one : gameconfig::elementmapmonster[map.map_id]) places.push_back({one->tx, one->ty});
    for (const auto* one : gameconfig::elementmapnpc[map.map_id]) places.push_back({one->tx, one->ty});
    if (const auto* section = gameconfig::shendian[map.map_id]) {
      const auto boss = gameconfig::numbers(section->monster[1]);
      places.emplace_back(boss.at(1), boss.at(2));
    }
    const auto reached = reachableFrom(places.front(), ways);
    for (const Cell& place : places)
      EXPECT_TRUE(reached.contains(place)) << map.map_id << " at " << place.first << "," << place.second;
  }
}

}  // namespace
