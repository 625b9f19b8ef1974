// The picture of the whole current map: the painted one, or else the map's cells in small.
#pragma once
#include <optional>

#include "gamecore/ui/names.h"
#include "native/mc_astar.h"

class MapPicture : public Node {
 public:
  /// As large as fits into `room`; without one, at the map's own scale for small pictures.
  explicit MapPicture(std::optional<Size> room = {});

  Vec2 pointOf(MapCell cell) const;
  /// The walkable cell nearest to a point of the screen; empty where there is none nearby.
  std::optional<MapCell> walkableCellAt(Vec2 location) const;

 private:
  float scale_;  // from points of the map to points of the picture
};
