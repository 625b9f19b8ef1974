// What stands in the map files of data/maps (Tiled maps, <map id>.tmj): the size of a map, its cells, its
// jump points, and its NPCs and decorations by slice.
#pragma once
#include <filesystem>
#include <memory>
#include <string>
#include <vector>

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
  std::string display;  // decorations: the animation shown, "0" for nothing
  int ownerId = 0;
  int realid = 0;  // the element's own id when `id` names the NPC whose look it wears, else 0
};

class MapCellService {
 public:
  enum ElementKind { OTHERS_TYPE = 0, NPC_TYPE = 4 };

  static MapCellService& getInstance();

  /// Where the map files lie.
  void setFolder(std::filesystem::path);

  /// Selects the map that every question below is about and gives its grid to MCAstar. A map without a file
  /// is logged and answers as an empty one.
  bool setCurrentMapData(int mapId, int clientSliceWidth = 720, int clientSliceHeight = 480,
                         int tileWidth = 60, int tileHeight = 40);
  /// Takes NPCs and decorations from another map; size, cells, jump points and ways stay those of the current
  /// one. Ends with the next setCurrentMapData.
  bool setShadowMapData(int mapId);

  MapBasicInfo getMapBasicInfo() const;
  std::vector<JumpPoint> getTurnsInfo() const;
  /// The static elements of one client slice.
  std::vector<MapElement> getElementsInfo(int column, int row, ElementKind) const;
  /// Whether the cell carries the area flag (MapArea).
  bool isSomeArea(int tx, int ty, int flag) const;
  /// What the ground looks like there ("grass", "water"), for whoever draws a map without pictures.
  const std::string& groundAt(int tx, int ty) const;

 private:
  std::shared_ptr<const struct MapFile> load(int mapId);

  std::filesystem::path folder_;
  std::shared_ptr<const struct MapFile> map_, elements_;
  int sliceWidth_ = 720, sliceHeight_ = 480;
};
