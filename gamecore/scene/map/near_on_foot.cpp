/*
 * Searches outwards from the start in rings of equal step count and keeps the cell with the lowest
 * cost, which is its steps plus three times its straight distance to the goal.
 */
#include "gamecore/scene/map/near_on_foot.h"

#include <bitset>
#include <cmath>

#include "gamecore/manager/grid.h"
#include "native/map_cell_service.h"

namespace {

bool isGround(int tx, int ty) { return MapCellService::getInstance().isSomeArea(tx, ty, MapArea::walkable); }

}  // namespace

MapCell ElementsManager::nearOnFoot(MapCell from, MapCell goal) {
  constexpr int largest = 256;  // cells of a map, down and across
  constexpr double closer = 3;  // steps
  const auto stepsFor = [=](MapCell cell) {
    return closer * std::hypot(cell.tx - goal.tx, cell.ty - goal.ty);
  };
  MapCell best = from;
  double least = stepsFor(from);
  std::bitset<largest * largest> seen;
  std::vector<MapCell> reached{from}, next;
  // A ring costs at least its own steps, so the search ends once these reach the best cost.
  // Starting 4 cells away costs 12; a cell 2 steps on and 2 away costs 2 + 6 = 8.
  for (int steps = 1; steps < least && !reached.empty(); ++steps) {
    for (const MapCell cell : reached)
      for (int dir = 0; dir < 8; ++dir) {
        const MapCell offset = directionOffset(dir), to{cell.tx + offset.tx, cell.ty + offset.ty};
        // The ground test comes first, so only ground cells are turned into an index.
        if (!isGround(to.tx, to.ty) || seen[to.ty * largest + to.tx]) continue;
        if (!isGround(to.tx, cell.ty) && !isGround(cell.tx, to.ty)) continue;  // between two corners
        seen.set(to.ty * largest + to.tx);
        next.push_back(to);
        if (const double all = steps + stepsFor(to); all < least) {
          best = to;
          least = all;
        }
      }
    reached.swap(next);
    next.clear();
  }
  return best;
}
