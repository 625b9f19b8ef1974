/*
 * Turns cells into pairs of bytes and back; a column or row must lie between 0 and 255 to survive
 * the trip.
 */
#include "gamecore/scene/map/walk_path.h"

std::vector<std::uint8_t> walkPathOf(std::span<const MapCell> cells) {
  std::vector<std::uint8_t> path;
  path.reserve(cells.size() * 2);
  for (const MapCell& cell : cells) {
    path.push_back(static_cast<std::uint8_t>(cell.tx));
    path.push_back(static_cast<std::uint8_t>(cell.ty));
  }
  return path;
}

std::vector<MapCell> cellsOf(std::span<const std::uint8_t> walkPath) {
  std::vector<MapCell> cells;
  cells.reserve(walkPath.size() / 2);
  // A single byte left over at the end is ignored.
  for (std::size_t i = 0; i + 1 < walkPath.size(); i += 2) cells.push_back({walkPath[i], walkPath[i + 1]});
  return cells;
}
