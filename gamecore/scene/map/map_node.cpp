/*
 * Keeps a moving window of ground slices as child sprites. preChangeMap empties the node for a new
 * map, then each updateMap works out which slices the view needs, drops the others and adds those
 * that are new. A new sprite starts without a picture; paint gives it one a frame later, from a
 * painted file or from tiles.
 */
#include "gamecore/scene/map/map_node.h"

#include <fmt/format.h>
#include <algorithm>
#include <cmath>

#include "engine/files.h"
#include "engine/tiles.h"
#include "gamecore/animation/animation_manager.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/log/self_dev.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/grid.h"
#include "gamecore/scene/map/cell_overlay.h"
#include "gamecore/scene/map/ground_tiles.h"
#include "gamecore/ui/place.h"
#include "native/map_cell_service.h"

namespace {

constexpr int sliceWidth = CurrentMap::MAP_SLICE_WIDTH, sliceHeight = CurrentMap::MAP_SLICE_HEIGHT;
constexpr int groundZ = -1;   // under the marks
constexpr float ahead = 240;  // pictures are ready before they come into view

engine::TileField tilesOf(int column, int row) {
  constexpr int columns = sliceWidth / CurrentMap::TILE_WIDTH, rows = sliceHeight / CurrentMap::TILE_HEIGHT;
  return groundTiles(column * columns, row * rows, columns, rows);
}

}  // namespace

void MapNode::preChangeMap() {
  removeAllChildren();
  slices_.clear();
  // An empty range (right is -1) differs from that of a map with slices, so the next updateMap
  // fills the node again.
  shown_ = {};
  for (const JumpPoint& out : MapCellService::getInstance().getTurnsInfo())
    AnimationManager::showEffect("turn", "turn", *this, gridToPixel(out.tx, out.ty));
  if (GameGlobal.isDebug && selfDev.showSliceForTest) ui::addChild(*this, make<CellOverlay>());
}

void MapNode::updateMap(const Rect& seen) {
  const CurrentMap& map = GameGlobal.map;
  const auto slice = [](float at, int size) {
    return static_cast<int>(std::floor(at / static_cast<float>(size)));
  };
  const float height = static_cast<float>(map.height);
  // Rows count from the top of the map while y grows upwards, hence the subtraction from the
  // height. With a height of 2400 and a view whose top is at 1500, the first row is floor((2400 -
  // 1500 - 240) / 480) = 1.
  const Range needed = {std::max(slice(seen.x - ahead, sliceWidth), 0),
                        std::min(slice(seen.right() + ahead, sliceWidth), map.xSliceNum - 1),
                        std::max(slice(height - seen.top() - ahead, sliceHeight), 0),
                        std::min(slice(height - seen.y + ahead, sliceHeight), map.ySliceNum - 1)};
  if (needed == shown_) return;
  shown_ = needed;
  std::erase_if(slices_, [&](const Slice& one) {
    if (needed.holds(one)) return false;
    one.ground->removeFromParent();
    return true;
  });
  for (int row = needed.top; row <= needed.bottom; ++row)
    for (int column = needed.left; column <= needed.right; ++column) {
      Slice one{column, row, {}};
      // Slices compare by column and row only, so the empty sprite of this one does not matter.
      if (std::find(slices_.begin(), slices_.end(), one) != slices_.end()) continue;
      const Vec2 corner{static_cast<float>(column * sliceWidth),
                        height - static_cast<float>(row * sliceHeight)};
      one.ground = ui::addChild(*this, make<Sprite>(), at(corner).anchor(0, 1).z(groundZ));
      // With the next frame: of many maps that are entered within one, only the last is painted.
      one.ground->after(0, [this, one] { paint(one); });
      slices_.push_back(std::move(one));
    }
}

void MapNode::paint(const Slice& slice) {
  const auto show = [ground = slice.ground](engine::PictureRef picture) {
    if (ground) ground->setPicture(std::move(picture));
  };
  const MapClientVoRow* row = gameconfig::mapClientVO[GameGlobal.map.mapId];
  const std::string painted = fmt::format("{}{}/{}_{}.jpg", resourceUrl.mapSlicePath, row ? row->mapUrl : "",
                                          slice.row, slice.column);
  // Without a table row or a painted file, the ground is laid from the map's own tiles.
  if (row && engine::files::find(painted))
    engine::loadPicture(painted, show);
  else
    engine::layTiles(tilesOf(slice.column, slice.row), show);
}
