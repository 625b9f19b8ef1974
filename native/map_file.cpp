/*
 * Turns a map in the Tiled editor's JSON into a MapFile: one byte of area flags per cell, the
 * ground layers and the decorations. readMap() goes through the layers in file order and lets each
 * tile change the flags of its cell, by way of the tileset read before. Helpers report bad input
 * by throwing, and readMapFile() turns that into a log line and null. repeatMap() makes a larger
 * map out of one already read.
 */
#include "native/map_file.h"

#include <fstream>
#include <nlohmann/json.hpp>
#include <stdexcept>

#include "gamecore/log/log.h"
#include "gamecore/util/paths.h"

namespace {

using Json = nlohmann::json;

constexpr int kLargest = 256;                // cells travel as bytes
constexpr std::uint32_t kTile = 0x0FFFFFFF;  // the editor keeps mirroring in the bits above

// What a tile of the ground makes of its cell.
struct Tile {
  bool blocked = false;   // nobody walks there
  std::uint8_t area = 0;  // the cell belongs to it
};
using Tileset = std::vector<Tile>;  // by number

// The type of otherwise decides what the value is read as, hence the typed defaults of the
// callers. A missing property gives otherwise; a value of the wrong kind throws.
template <class Value>
Value property(const Json& owner, const char* name, Value otherwise) {
  for (const Json& one : owner.value("properties", Json::array())) {
    if (one.at("name") == name) return one.at("value").get<Value>();
  }
  return otherwise;
}

Json readJson(const std::filesystem::path& file) {
  std::ifstream in(file, std::ios::binary);
  if (!in) throw std::runtime_error("cannot be opened");
  return Json::parse(in);
}

// The editor lists only tiles that carry something special, so the rest keep their defaults. An id
// beyond tilecount throws.
Tileset readTileset(const Json& json) {
  Tileset tileset(json.at("tilecount").get<std::size_t>());
  for (const Json& tile : json.value("tiles", Json::array())) {
    tileset.at(tile.at("id").get<std::size_t>()) = {property(tile, "blocked", false),
                                                    property(tile, "area", std::uint8_t{0})};
  }
  return tileset;
}

// The file stores 0 for an empty cell and counts tiles from 1, so 0 becomes -1 and 5 becomes tile
// 4. The mask comes first, as mirroring bits would otherwise end up in the number.
std::vector<int> readTiles(const Json& layer, std::size_t cells) {
  if (!layer.at("data").is_array()) throw std::runtime_error("set the tile layer format to CSV");
  std::vector<int> tiles;
  for (const Json& gid : layer["data"])
    tiles.push_back(static_cast<int>(gid.get<std::uint32_t>() & kTile) - 1);
  if (tiles.size() != cells) throw std::runtime_error("a layer is not as large as the map");
  return tiles;
}

void readObject(const Json& object, int tileWidth, int tileHeight, MapFile& map) {
  // Pictures placed as objects hang on their lower left corner, everything else on its upper left.
  const double lift = object.contains("gid") ? object.at("height").get<double>() : 0;
  // With cells of 60 by 40, a picture 40 high at x 125, y 80 stands in column 2 and row (80 - 40)
  // / 40 = 1.
  const int tx = static_cast<int>(object.at("x").get<double>()) / tileWidth;
  const int ty = static_cast<int>(object.at("y").get<double>() - lift) / tileHeight;
  // A property named id takes precedence over the number the editor gave the object.
  map.decorations.push_back({property(object, "id", object.at("id").get<int>()), tx, ty,
                             property(object, "display", std::string("0")), property(object, "ownerId", 0),
                             property(object, "realid", 0)});
}

std::shared_ptr<MapFile> readMap(const std::filesystem::path& file, const std::filesystem::path& folder) {
  const Json json = readJson(file);
  const int columns = json.at("width"), rows = json.at("height");
  const int tileWidth = json.at("tilewidth"), tileHeight = json.at("tileheight");
  if (columns < 1 || rows < 1 || columns > kLargest || rows > kLargest || tileWidth < 1 || tileHeight < 1)
    throw std::runtime_error("a map has 1 to 256 columns and rows");
  const auto cells = static_cast<std::size_t>(columns) * rows;

  auto map = std::make_shared<MapFile>();
  map->info = {rows,
               columns,
               columns * tileWidth,
               rows * tileHeight,
               property(json, "issub", false),
               property(json, "ssscale", 0.1),
               property(json, "name", std::string())};
  map->areas.assign(cells, MapArea::walkable);
  // Only the first tileset counts. It is either embedded in the map or named by source and then
  // read from folder.
  const Json& used = json.at("tilesets").at(0);
  const Tileset tileset =
      readTileset(used.contains("source") ? readJson(patched(folder / used["source"])) : used);

  for (const Json& layer : json.at("layers")) {
    if (layer.at("type") == "objectgroup") {
      for (const Json& object : layer.at("objects")) readObject(object, tileWidth, tileHeight, *map);
    }
    if (layer.at("type") != "tilelayer") continue;
    std::vector<int> tiles = readTiles(layer, cells);
    // A layer with an area marks cells; any other one is ground that a player sees.
    const auto area = property(layer, "area", std::uint8_t{0});
    for (std::size_t i = 0; i < cells; i++) {
      if (tiles[i] < 0) continue;
      // On an area layer it does not matter which tile was drawn: each one adds the area and none
      // blocks.
      const Tile tile = area ? Tile{.area = area} : tileset.at(static_cast<std::size_t>(tiles[i]));
      map->areas[i] |= tile.area;
      // Clearing comes after adding, so blocked wins over the tile's own area: a walkable cell
      // under a blocked safe tile goes from 1 to 9 and then to 8.
      if (tile.blocked) map->areas[i] &= static_cast<std::uint8_t>(~MapArea::walkable);
    }
    if (!area) map->ground.push_back(std::move(tiles));
  }
  return map;
}

}  // namespace

std::shared_ptr<MapFile> readMapFile(const std::filesystem::path& file, const std::filesystem::path& folder) {
  try {
    return readMap(file, folder);
  } catch (const std::exception& problem) {
    Log::error("map", "{}: {}", file.filename().string(), problem.what());
    return nullptr;
  }
}

// The patch needs at least one row and column, which readMap() ensures, as its size is divided by.
// Decorations and places stay empty.
std::shared_ptr<MapFile> repeatMap(const MapFile& patch, int columns, int rows) {
  auto map = std::make_shared<MapFile>();
  const MapBasicInfo& small = patch.info;
  map->info = {rows,
               columns,
               columns * small.width / small.titleCol,
               rows * small.height / small.titleRow,
               small.issub,
               small.ssscale,
               small.name};
  map->ground.resize(patch.ground.size());
  for (int ty = 0; ty < rows; ty++) {
    for (int tx = 0; tx < columns; tx++) {
      // The remainder repeats the patch: with 10 by 10 cells, column 23 of row 4 takes column 3 of
      // row 4, which is index 43.
      const auto from = static_cast<std::size_t>(ty % small.titleRow) * small.titleCol + tx % small.titleCol;
      map->areas.push_back(patch.areas[from]);
      for (std::size_t i = 0; i < patch.ground.size(); i++) map->ground[i].push_back(patch.ground[i][from]);
    }
  }
  return map;
}
