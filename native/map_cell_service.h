// What stands in the map files of data/maps (drawn with the Tiled editor, <map id>.tmj): the size of a map,
// its ground, its areas and its decorations by slice. docs/maps.md tells how to draw one.
#pragma once
#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "native/mc_astar.h"

/// A cell carries any of these.
namespace MapArea {
constexpr int walkable = 1, shadow = 2, safe = 8;
}

struct MapBasicInfo {
  int titleRow = 0, titleCol = 0;  // cells down and across
  int width = 0, height = 0;       // pixels
  bool issub = false;
  double ssscale = 0;  // of the small picture of the whole map
  std::string name;
};

/// Stepping on a jump point leads to another cell or another map.
struct JumpPoint {
  int tx = 0, ty = 0;
  int minLevel = 0;
  int tar_Map = 0;
  int tar_tx = 0, tar_ty = 0;
};

/// An NPC or a decoration that belongs to the map itself.
struct MapElement {
  int id = 0;
  int tx = 0, ty = 0;
  std::string display = "0";  // decorations: the animation shown, "0" for nothing
  int ownerId = 0;
  int realid = 0;  // the element's own id when `id` names the NPC whose look it wears, else 0
};

/// What the game's tables know about a map.
struct MapPlaces {
  int columns = 256, rows = 256;  // how far it reaches when nobody has drawn it
  std::vector<MapElement> npcs;
  std::vector<JumpPoint> jumps;
};

struct MapFile;

class MapCellService {
 public:
  enum ElementKind { OTHERS_TYPE = 0, NPC_TYPE = 4 };

  static MapCellService& getInstance();
  /// A service of one's own, beside the client's, fills the grid of `ways`.
  explicit MapCellService(MCAstar& ways = MCAstar::getInstance()) : ways_(ways) {}

  /// Where the map files lie.
  void setFolder(std::filesystem::path folder) { folder_ = std::move(folder); }
  /// Where NPCs stand and ways lead out is game data: the client answers from its tables.
  std::function<MapPlaces(int mapId)> placesOf = [](int) { return MapPlaces(); };

  /// Selects the map that every question below is about and gives its grid to the path finder. A map that
  /// nobody has drawn yet is covered with default.tmj. False when there is no map at all.
  bool setCurrentMapData(int mapId, int clientSliceWidth = 720, int clientSliceHeight = 480,
                         int tileWidth = 60, int tileHeight = 40);
  /// Takes NPCs and decorations from another map; size, areas, jump points and ways stay those of the current
  /// one. Ends with the next setCurrentMapData.
  bool setShadowMapData(int mapId);

  MapBasicInfo getMapBasicInfo() const;
  std::vector<JumpPoint> getTurnsInfo() const;
  /// The static elements of one client slice.
  std::vector<MapElement> getElementsInfo(int column, int row, ElementKind) const;
  /// Whether the cell carries the area flag (MapArea).
  bool isSomeArea(int tx, int ty, int flag) const;

  /// The ground as drawn: layers of tiles of ground.png, lowest first; -1 where a layer leaves a cell free.
  int groundLayers() const;
  int groundTile(int layer, int tx, int ty) const;

 private:
  std::shared_ptr<const MapFile> load(int mapId) const;

  MCAstar& ways_;
  std::filesystem::path folder_;
  std::shared_ptr<const MapFile> map_, elements_;
  int sliceWidth_ = 720, sliceHeight_ = 480, tileWidth_ = 60, tileHeight_ = 40;
};
