/*
 * Converts between cells, points and the eight directions. The vertical axis is flipped with the
 * height of the current map, so that must be set before gridToPixel or pixelToGrid is used.
 */
#include "gamecore/manager/grid.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "gamecore/manager/game_global.h"

// On a map 800 high, cell (0, 0) has its middle at (30, 780).
engine::Vec2 gridToPixel(int tx, int ty) {
  return {static_cast<float>(tx * CurrentMap::TILE_WIDTH + CurrentMap::HALF_TILE_WIDTH),
          static_cast<float>(GameGlobal.map.height - ty * CurrentMap::TILE_HEIGHT -
                             CurrentMap::HALF_TILE_HEIGHT)};
}

MapCell pixelToGrid(engine::Vec2 point) {
  // floor, not a plain cast, puts a point just left of the map in column -1 instead of 0.
  return {static_cast<int>(std::floor(point.x / CurrentMap::TILE_WIDTH)),
          static_cast<int>(std::floor((GameGlobal.map.height - point.y) / CurrentMap::TILE_HEIGHT))};
}

int getGridDistance(MapCell from, MapCell to) {
  return std::max(std::abs(from.tx - to.tx), std::abs(from.ty - to.ty));
}

int getDirectionByPixel(engine::Vec2 from, engine::Vec2 to) {
  // Swapping atan2's arguments makes north 0 and clockwise positive. East gives 2; west gives -2,
  // which the next line turns into 6.
  const float eighths = std::atan2(to.x - from.x, from.y - to.y) * 4 / std::numbers::pi_v<float>;
  return (static_cast<int>(std::lround(eighths)) + 8) % 8;
}

int getDirectionByGrid(MapCell from, MapCell to) {
  return getDirectionByPixel({static_cast<float>(from.tx), static_cast<float>(from.ty)},
                             {static_cast<float>(to.tx), static_cast<float>(to.ty)});
}

MapCell directionOffset(int direction) {
  static constexpr int across[] = {0, 1, 1, 1, 0, -1, -1, -1}, down[] = {-1, -1, 0, 1, 1, 1, 0, -1};
  // The mask wraps any direction: 8 becomes 0 and -1 becomes 7.
  return {across[direction & 7], down[direction & 7]};
}

engine::Vec2 getPosByDirAndDis(int tx, int ty, int direction, int distance) {
  const MapCell step = directionOffset(direction);
  return gridToPixel(tx + step.tx * distance, ty + step.ty * distance);
}
