#include "gamecore/scene/combat/approach.h"

#include <algorithm>

#include "gamecore/config/tables/skill_vo.h"
#include "gamecore/scene/elements/figure.h"
#include "native/map_cell_service.h"

namespace SkillModule2 {
namespace {

constexpr int lineAreas[] = {5, 6, 7, 9, 60001};  // of skills that hit along a straight line
constexpr MapCell neighbours[] = {{1, 0}, {-1, 0}, {0, 1}, {0, -1}, {1, 1}, {1, -1}, {-1, -1}, {-1, 1}};

bool isWalkable(MapCell cell) {
  return MapCellService::getInstance().isSomeArea(cell.tx, cell.ty, MapArea::walkable);
}

MapCell moved(MapCell cell, MapCell offset, int times = 1) {
  return {cell.tx + offset.tx * times, cell.ty + offset.ty * times};
}

/// The cell on one of the eight lines through the target that is nearest to me.
MapCell nearestInLine(MapCell me, MapCell target, int range) {
  std::optional<MapCell> best;
  for (int distance = 1; distance <= range; ++distance)
    for (const MapCell offset : neighbours) {
      const MapCell cell = moved(target, offset, distance);
      if (isWalkable(cell) && (!best || getGridDistance(me, cell) < getGridDistance(me, *best))) best = cell;
    }
  return best.value_or(target);
}

/// Nobody strikes at the cell on which he stands.
std::optional<Approach> stepAside(const Figure& me) {
  const MapCell facing = directionOffset(me.dir);
  const MapCell first = moved(me.lastCell, {facing.tx, -facing.ty});
  if (isWalkable(first)) return Approach{first, true};
  for (const MapCell offset : neighbours)
    if (const MapCell cell = moved(me.lastCell, offset); isWalkable(cell)) return Approach{cell, true};
  return {};
}

}  // namespace

std::optional<Approach> checkDistance(const SkillVoRow& skill, const Figure& me, const Element& target) {
  // A skill without a range is cast on oneself, whoever is selected.
  if (&target == &me || skill.distance == 0) return {};
  const MapCell there = target.gridPosition();
  if (std::ranges::count(lineAreas, skill.target_effect_area)) {
    const MapCell place = nearestInLine(me.lastCell, there, skill.distance);
    return place == me.lastCell ? std::nullopt : std::optional(Approach{place, true});
  }
  const int distance = getGridDistance(me.lastCell, there);
  if (distance == 0) return stepAside(me);
  return distance <= skill.distance ? std::nullopt : std::optional(Approach{there});
}

}  // namespace SkillModule2
