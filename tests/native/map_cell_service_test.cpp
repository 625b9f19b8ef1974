/*
 * Loads small maps written as Tiled JSON and asks the service about cells, areas and elements, and
 * the path finder about the ways through them. Both are filled by one load, so the tests look at
 * the two together. Places such as NPCs and jumps come through the placesOf callback and not from
 * the file. The last tests turn to the maps in the data folder and to a patch that takes
 * precedence over them.
 */
#include "native/map_cell_service.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <fstream>

#include "gamecore/log/log.h"
#include "gamecore/util/paths.h"

namespace {

// 13 x 13 cells, so that the last column and row lie in slices of their own. Tile 2 can't be walked on and
// casts a shadow.
std::string mapJson(const std::string& data) {
  // Entry 14 is 1 * 13 + 1, so cell (1, 1) alone gets a tile in the second layer. The ground is
  // left to the caller, who may pass a broken one.
  std::string safe = "0";
  for (int i = 1; i < 169; i++) safe += i == 14 ? ",1" : ",0";
  return fmt::format(R"({{
    "width": 13, "height": 13, "tilewidth": 60, "tileheight": 40,
    "properties": [{{"name": "name", "type": "string", "value": "Garden"}}],
    "tilesets": [{{"firstgid": 1, "tilecount": 2, "tiles": [
      {{"id": 1, "properties": [{{"name": "blocked", "type": "bool", "value": true}},
                                {{"name": "area", "type": "int", "value": 2}}]}}]}}],
    "layers": [
      {{"type": "tilelayer", "data": {}}},
      {{"type": "tilelayer", "data": [{}],
        "properties": [{{"name": "area", "type": "int", "value": 8}}]}},
      {{"type": "objectgroup", "objects": [
        {{"id": 2, "x": 719.5, "y": 0, "properties": [
          {{"name": "display", "type": "string", "value": "huomiao"}}]}},
        {{"id": 3, "gid": 1, "height": 40, "x": 720, "y": 520}}]}}]}})",
                     data, safe);
}

// The service holds on to ways, which is therefore declared first. The log is caught in a string,
// and the old sink is put back in the destructor because the new one points into this object.
struct MapCellServiceTest : testing::Test {
  std::filesystem::path folder = std::filesystem::temp_directory_path() / fmt::format("maps-{}", getpid());
  MCAstar ways;
  MapCellService maps{ways};
  std::string logged;
  Log::Sink before = Log::setSink([this](auto, auto, auto text) { logged += text; });

  MapCellServiceTest() {
    std::filesystem::create_directories(folder);
    maps.setFolder(folder);
    // 2147483650 is 2 with the highest bit set, Tiled's sign for a mirrored tile. The bit has to
    // be removed before the tile is looked up. It fills cell (0, 0), and the other 168 get tile 1.
    std::string data = "[2147483650";  // tile 2, mirrored in the editor
    for (int i = 1; i < 169; i++) data += ",1";
    save("7.tmj", mapJson(data + "]"));
  }
  ~MapCellServiceTest() override {
    Log::setSink(before);
    std::filesystem::remove_all(folder);
  }
  void save(const std::string& name, const std::string& text) { std::ofstream(folder / name) << text; }
};

TEST_F(MapCellServiceTest, AnswersWhatWasDrawn) {
  ASSERT_TRUE(maps.setCurrentMapData(7)) << logged;
  const MapBasicInfo info = maps.getMapBasicInfo();
  // 13 cells of 60 by 40 make 780 by 520.
  EXPECT_EQ(std::tie(info.titleRow, info.titleCol, info.width, info.height, info.name),
            std::make_tuple(13, 13, 780, 520, "Garden"));
  EXPECT_FALSE(maps.isSomeArea(0, 0, MapArea::walkable));
  EXPECT_FALSE(ways.isWalkable(0, 0));
  EXPECT_TRUE(maps.isSomeArea(0, 0, MapArea::shadow));
  EXPECT_TRUE(maps.isSomeArea(1, 1, MapArea::walkable));
  EXPECT_TRUE(maps.isSomeArea(1, 1, MapArea::safe));
  EXPECT_FALSE(maps.isSomeArea(1, 1, MapArea::shadow));
  EXPECT_FALSE(maps.isSomeArea(13, 0, MapArea::walkable) || maps.isSomeArea(-1, 0, MapArea::walkable));
  // The layer with an area property marks cells and isn't counted as ground.
  EXPECT_EQ(maps.groundLayers(), 1);
  // Tile 2 less the firstgid of 1.
  EXPECT_EQ(maps.groundTile(0, 0, 0), 1);

  // x = 719.5 is still column 11, the last of the first slice, while 720 begins column 12.
  const auto here = maps.getElementsInfo(0, 0, MapCellService::OTHERS_TYPE);
  ASSERT_EQ(here.size(), 1u);
  EXPECT_EQ(here[0].display, "huomiao");
  const auto corner = maps.getElementsInfo(1, 1, MapCellService::OTHERS_TYPE);
  ASSERT_EQ(corner.size(), 1u);
  // An object with a tile is anchored at its lower edge: 520 less its height of 40 is 480, which
  // is row 12.
  EXPECT_EQ(corner[0].ty, 12);
}

TEST_F(MapCellServiceTest, AShadowMapBringsItsElementsOnly) {
  // The map's id is put into the NPC and the jump, so that the answers below tell which map they
  // came from.
  maps.placesOf = [](int mapId) {
    return MapPlaces{.npcs = {{.id = mapId, .tx = 1, .ty = 1}},
                     .jumps = {{.tx = 3, .ty = 4, .tar_Map = mapId}}};
  };
  maps.setCurrentMapData(7);
  save("8.tmj", R"({"width": 1, "height": 1, "tilewidth": 60, "tileheight": 40, "layers": [],
                    "tilesets": [{"tilecount": 0}]})");
  EXPECT_TRUE(maps.setShadowMapData(8)) << logged;
  // Elements now come from map 8, while size, jumps and walkable cells still belong to map 7.
  EXPECT_EQ(maps.getElementsInfo(0, 0, MapCellService::NPC_TYPE).at(0).id, 8);
  EXPECT_TRUE(maps.getElementsInfo(0, 0, MapCellService::OTHERS_TYPE).empty());
  EXPECT_EQ(maps.getMapBasicInfo().titleCol, 13);
  EXPECT_EQ(maps.getTurnsInfo().at(0).tar_Map, 7);
  EXPECT_TRUE(ways.isWalkable(12, 12));
}

TEST_F(MapCellServiceTest, AMapThatCannotBeReadIsAnEmptyOne) {
  // Two tiles where 169 are due, a layer encoded as a string, and JSON that breaks off.
  const std::pair<const char*, const char*> faults[] = {
      {"[1,1]", "not as large as the map"}, {"\"eJx\"", "CSV"}, {"[", "parse error"}};
  for (const auto& [data, reason] : faults) {
    logged.clear();
    save("9.tmj", mapJson(data));
    EXPECT_FALSE(maps.setCurrentMapData(9));
    EXPECT_NE(logged.find(reason), logged.npos) << logged;
    // The service reports a width of 0, and the path finder has no cell to walk on.
    EXPECT_EQ(maps.getMapBasicInfo().width, 0);
    EXPECT_FALSE(ways.isWalkable(0, 0));
  }
  EXPECT_FALSE(maps.setCurrentMapData(10)) << "neither drawn nor a default";
}

TEST_F(MapCellServiceTest, AMapThatNobodyHasDrawnIsCoveredWithTheDefault) {
  std::filesystem::copy(folder / "7.tmj", folder / "default.tmj");
  maps.placesOf = [](int) { return MapPlaces{.columns = 40, .rows = 27}; };
  EXPECT_TRUE(maps.setCurrentMapData(10));
  EXPECT_EQ(maps.getMapBasicInfo().width, 40 * 60);
  EXPECT_EQ(maps.getMapBasicInfo().height, 27 * 40);
  // The patch repeats every 13 cells. Column 13 and row 26 both fall on 0, the blocked cell, while
  // column 38 falls on 12. Column 40 lies beyond the map, although the patch would go on there.
  EXPECT_FALSE(ways.isWalkable(13, 26)) << "cell (0, 0) of the patch again";
  EXPECT_TRUE(ways.isWalkable(38, 26));
  EXPECT_FALSE(ways.isWalkable(40, 26));
}

TEST_F(MapCellServiceTest, APatchOfOtherGroundIsRepeatedToo) {
  std::filesystem::copy(folder / "7.tmj", folder / "default-sand.tmj");
  // The line gives map 10 the patch "default-sand". There is no default.tmj here, so loading can't
  // succeed without it.
  std::ofstream(folder / "shared.txt") << "default-sand 10\n";
  maps.placesOf = [](int) { return MapPlaces{.columns = 40, .rows = 27}; };
  EXPECT_TRUE(maps.setCurrentMapData(10));
  EXPECT_TRUE(ways.isWalkable(38, 26));
}

// The maps that ship.
TEST_F(MapCellServiceTest, NobodyIsLockedInOnADrawnMap) {
  // A starting cell and the cells that must be reachable from it.
  struct Case {
    int map;
    MapCell from;
    std::vector<MapCell> to;
  };
  const Case cases[] = {
      {120001, {39, 19}, {{29, 28}, {28, 40}, {17, 58}, {9, 68}, {54, 66}, {14, 52}, {36, 12}}},
      {900001, {10, 83}, {{22, 72}, {28, 33}, {54, 24}, {54, 70}}},
      {980000, {60, 34}, {{52, 47}, {40, 59}, {28, 70}}},
  };
  maps.setFolder(dataFolder() / "maps");
  for (const Case& one : cases) {
    ASSERT_TRUE(maps.setCurrentMapData(one.map)) << logged;
    for (const MapCell& to : one.to)
      EXPECT_FALSE(ways.findPath(one.from.tx, one.from.ty, to.tx, to.ty).empty())
          << one.map << ": " << to.tx << ", " << to.ty;
  }
  // The log has gathered since the start, so the empty text speaks for the maps of the loop as
  // well.
  EXPECT_TRUE(maps.setCurrentMapData(1)) << logged;
  EXPECT_EQ(logged, "");
}

}  // namespace

// The patch folder is looked into before the folder set here. It is global and is reset before the
// check, so that later tests don't load from it. The width of 13 cells shows that the small map
// was taken.
TEST_F(MapCellServiceTest, APatchReplacesAMap) {
  std::filesystem::create_directories(folder / "maps");
  std::filesystem::copy_file(folder / "7.tmj", folder / "maps/100003.tmj");
  maps.setFolder(dataFolder() / "maps");
  setPatchFolder(folder);
  maps.setCurrentMapData(100003);
  setPatchFolder({});
  EXPECT_EQ(maps.getMapBasicInfo().width, 13 * 60);
}
