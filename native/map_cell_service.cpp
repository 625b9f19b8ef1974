/*
 * Answers questions about the current map from a MapFile that load() puts together out of the
 * drawn file and the game's own tables. setCurrentMapData() must come first: it selects the map,
 * sets the sizes used for slices and fills the path finder's grid. Elements come from a second
 * pointer, which setShadowMapData() can turn to another map while the rest stays.
 */
#include "native/map_cell_service.h"

#include <cstdio>
#include <fstream>
#include <sstream>

#include "gamecore/log/log.h"
#include "gamecore/util/paths.h"
#include "native/map_file.h"

namespace {

/// The map's own file, or else the one that shared.txt names for it. It may not exist.
std::filesystem::path fileOfMap(const std::filesystem::path& folder, int mapId) {
  const auto own = patched(folder / fmt::format("{}.tmj", mapId));
  std::error_code ignored;
  if (std::filesystem::exists(own, ignored)) return own;
  std::ifstream list(patched(folder / "shared.txt"));
  for (std::string line; std::getline(list, line);) {
    std::istringstream words(line);
    std::string name;
    if (!(words >> name) || name.starts_with('#')) continue;
    for (std::string ids; words >> ids;) {
      int first = 0, last = 0;
      // A word is a range or a single id: "10-12" reads two numbers, "20" only one and so becomes
      // 20 to 20.
      if (std::sscanf(ids.c_str(), "%d-%d", &first, &last) == 1) last = first;
      if (first <= mapId && mapId <= last) return patched(folder / (name + ".tmj"));
    }
  }
  return own;
}

}  // namespace

MapCellService& MapCellService::getInstance() {
  static MapCellService service;
  return service;
}

bool MapCellService::setCurrentMapData(int mapId, int clientSliceWidth, int clientSliceHeight, int tileWidth,
                                       int tileHeight) {
  sliceWidth_ = clientSliceWidth;
  sliceHeight_ = clientSliceHeight;
  tileWidth_ = tileWidth;
  tileHeight_ = tileHeight;
  // Both pointers start on the same map, which also ends an earlier shadow map.
  map_ = elements_ = load(mapId);
  std::vector<bool> walkable(map_->areas.size());
  for (std::size_t i = 0; i < walkable.size(); i++) walkable[i] = map_->areas[i] & MapArea::walkable;
  ways_.setGrid(map_->info.titleCol, map_->info.titleRow, walkable);
  return !map_->areas.empty();
}

bool MapCellService::setShadowMapData(int mapId) {
  elements_ = load(mapId);
  return !elements_->areas.empty();
}

MapBasicInfo MapCellService::getMapBasicInfo() const { return map_ ? map_->info : MapBasicInfo{}; }

std::vector<JumpPoint> MapCellService::getTurnsInfo() const {
  return map_ ? map_->places.jumps : std::vector<JumpPoint>{};
}

std::vector<MapElement> MapCellService::getElementsInfo(int column, int row, ElementKind kind) const {
  std::vector<MapElement> found;
  if (!elements_) return found;
  for (const MapElement& element : kind == NPC_TYPE ? elements_->places.npcs : elements_->decorations) {
    // The middle of the cell decides its slice. With cells 60 wide and slices of 720, column 11
    // lies at 690 in slice 0 and column 12 at 750 in slice 1.
    const int x = element.tx * tileWidth_ + tileWidth_ / 2, y = element.ty * tileHeight_ + tileHeight_ / 2;
    if (x / sliceWidth_ == column && y / sliceHeight_ == row) found.push_back(element);
  }
  return found;
}

bool MapCellService::isSomeArea(int tx, int ty, int flag) const {
  // Without the check on tx, a cell beyond the right edge would read the start of the next row. An
  // empty map has no columns, so it answers false everywhere.
  if (!map_ || tx < 0 || ty < 0 || tx >= map_->info.titleCol || ty >= map_->info.titleRow) return false;
  return map_->areas[static_cast<std::size_t>(ty) * map_->info.titleCol + tx] & flag;
}

int MapCellService::groundLayers() const { return map_ ? static_cast<int>(map_->ground.size()) : 0; }

int MapCellService::groundTile(int layer, int tx, int ty) const {
  if (layer < 0 || layer >= groundLayers()) return -1;
  if (tx < 0 || ty < 0 || tx >= map_->info.titleCol || ty >= map_->info.titleRow) return -1;
  return map_->ground[layer][static_cast<std::size_t>(ty) * map_->info.titleCol + tx];
}

// Never returns null: when no file can be read, an empty map stands in, and its missing areas make
// the setters return false.
std::shared_ptr<const MapFile> MapCellService::load(int mapId) const {
  MapPlaces places = placesOf(mapId);
  auto file = fileOfMap(folder_, mapId);
  std::error_code ignored;
  if (!std::filesystem::exists(file, ignored)) file = patched(folder_ / "default.tmj");
  std::shared_ptr<MapFile> map = readMapFile(file, folder_);
  if (map && file.stem().string().starts_with("default"))
    map = repeatMap(*map, std::clamp(places.columns, 1, 256), std::clamp(places.rows, 1, 256));
  if (!map) map = std::make_shared<MapFile>();
  // Comes after repeatMap(), which builds a new map without places.
  map->places = std::move(places);
  return map;
}
