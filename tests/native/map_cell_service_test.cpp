#include "native/map_cell_service.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <fstream>

#include "gamecore/log/log.h"

namespace {

// 13 x 13 cells, so that the last column and row lie in slices of their own. Tile 2 can't be walked on.
std::string mapJson(const std::string& data) {
  std::string safe = "0";
  for (int i = 1; i < 169; i++) safe += i == 14 ? ",1" : ",0";
  return fmt::format(R"({{
    "width": 13, "height": 13, "tilewidth": 60, "tileheight": 40,
    "properties": [{{"name": "name", "type": "string", "value": "Garden"}}],
    "tilesets": [{{"firstgid": 1, "tilecount": 2, "tiles": [
      {{"id": 1, "properties": [{{"name": "blocked", "type": "bool", "value": true}}]}}]}}],
    "layers": [
      {{"type": "tilelayer", "data": {}}},
      {{"type": "tilelayer", "data": [{}],
        "properties": [{{"name": "area", "type": "int", "value": 8}}]}},
      {{"type": "objectgroup", "objects": [
        {{"id": 1, "type": "jump", "x": 130, "y": 90, "properties": [
          {{"name": "tar_Map", "type": "int", "value": 900001}}, {{"name": "tar_ty", "type": "int", "value": 7}}]}},
        {{"id": 2, "type": "decoration", "x": 719.5, "y": 0, "properties": [
          {{"name": "display", "type": "string", "value": "huomiao"}}]}},
        {{"id": 3, "type": "decoration", "gid": 1, "height": 40, "x": 720, "y": 520}}]}}]}})",
                     data, safe);
}

struct MapCellServiceTest : testing::Test {
  std::filesystem::path folder = std::filesystem::temp_directory_path() / fmt::format("maps-{}", getpid());
  MCAstar ways;
  MapCellService maps{ways};
  std::string logged;
  Log::Sink before = Log::setSink([this](auto, auto, auto text) { logged += text; });

  MapCellServiceTest() {
    std::filesystem::create_directories(folder);
    maps.setFolder(folder);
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
  EXPECT_EQ(std::tie(info.titleRow, info.titleCol, info.width, info.height, info.name),
            std::make_tuple(13, 13, 780, 520, "Garden"));
  EXPECT_FALSE(maps.isSomeArea(0, 0, MapArea::walkable));
  EXPECT_FALSE(ways.isWalkable(0, 0));
  EXPECT_TRUE(maps.isSomeArea(1, 1, MapArea::walkable));
  EXPECT_TRUE(maps.isSomeArea(1, 1, MapArea::safe));
  EXPECT_FALSE(maps.isSomeArea(1, 1, MapArea::shadow));
  EXPECT_FALSE(maps.isSomeArea(13, 0, MapArea::walkable) || maps.isSomeArea(-1, 0, MapArea::walkable));
  EXPECT_EQ(maps.groundLayers(), 1);
  EXPECT_EQ(maps.groundTile(0, 0, 0), 1);

  ASSERT_EQ(maps.getTurnsInfo().size(), 1u);
  const JumpPoint jump = maps.getTurnsInfo()[0];
  EXPECT_EQ(std::tie(jump.tx, jump.ty, jump.tar_Map, jump.tar_tx, jump.tar_ty),
            std::make_tuple(2, 2, 900001, 0, 7));

  const auto here = maps.getElementsInfo(0, 0, MapCellService::OTHERS_TYPE);
  ASSERT_EQ(here.size(), 1u);
  EXPECT_EQ(here[0].display, "huomiao");
  const auto corner = maps.getElementsInfo(1, 1, MapCellService::OTHERS_TYPE);
  ASSERT_EQ(corner.size(), 1u);
  EXPECT_EQ(corner[0].ty, 12);
}

TEST_F(MapCellServiceTest, AShadowMapBringsItsElementsOnly) {
  maps.npcsOf = [](int mapId) { return std::vector<MapElement>{{.id = mapId, .tx = 1, .ty = 1}}; };
  maps.setCurrentMapData(7);
  save("8.tmj", R"({"width": 1, "height": 1, "tilewidth": 60, "tileheight": 40, "layers": [],
                    "tilesets": [{"tilecount": 0}]})");
  EXPECT_TRUE(maps.setShadowMapData(8)) << logged;
  EXPECT_EQ(maps.getElementsInfo(0, 0, MapCellService::NPC_TYPE).at(0).id, 8);
  EXPECT_TRUE(maps.getElementsInfo(0, 0, MapCellService::OTHERS_TYPE).empty());
  EXPECT_EQ(maps.getMapBasicInfo().titleCol, 13);
  EXPECT_EQ(maps.getTurnsInfo().size(), 1u);
  EXPECT_TRUE(ways.isWalkable(12, 12));
}

TEST_F(MapCellServiceTest, AMapThatCannotBeReadIsAnEmptyOne) {
  const std::pair<const char*, const char*> faults[] = {
      {"[1,1]", "not as large as the map"}, {"\"eJx\"", "CSV"}, {"[", "parse error"}};
  for (const auto& [data, reason] : faults) {
    logged.clear();
    save("9.tmj", mapJson(data));
    EXPECT_FALSE(maps.setCurrentMapData(9));
    EXPECT_NE(logged.find(reason), logged.npos) << logged;
    EXPECT_EQ(maps.getMapBasicInfo().width, 0);
    EXPECT_FALSE(ways.isWalkable(0, 0));
  }
  EXPECT_FALSE(maps.setCurrentMapData(10)) << "neither drawn nor a default";
  std::filesystem::copy(folder / "7.tmj", folder / "default.tmj");
  EXPECT_TRUE(maps.setCurrentMapData(10));
}

}  // namespace
