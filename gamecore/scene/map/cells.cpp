/*
 * Keeps who stands on which cell, in plain lists for roles, monsters, portals and fire walls.
 * Roles that are in the way also block their cell in MCAstar, so entering and leaving must come in
 * pairs with the same cell and id.
 */
#include "gamecore/scene/map/cells.h"

#include <algorithm>
#include <vector>

namespace {

struct Place {
  MapCell cell;
  ElementId who;
  bool inTheWay = false;
  bool is(MapCell there, ElementId whose) const { return cell == there && who == whose; }
};

/// A few hundred at most, which a look through all of them suits best.
struct Places : std::vector<Place> {
  std::optional<ElementId> at(MapCell cell) const {
    // Searched from the back: of several on one cell, the last to come is found.
    const auto found = std::find_if(rbegin(), rend(), [&](const Place& place) { return place.cell == cell; });
    return found == rend() ? std::nullopt : std::optional(found->who);
  }
  bool leave(MapCell cell, ElementId who) {
    const auto found = std::find_if(begin(), end(), [&](const Place& place) { return place.is(cell, who); });
    if (found == end()) return false;
    // One entry goes per call, so a cell entered twice must be left twice.
    erase(found);
    return true;
  }
};

Places roles, monsters, fireWalls;
std::vector<p_map_portal> portals;

}  // namespace

namespace ElementsManager {

void inccell(MapCell cell, ElementId roleId, bool inTheWay) {
  roles.push_back({cell, roleId, inTheWay});
  if (inTheWay) MCAstar::getInstance().setWalkable(cell.tx, cell.ty, false);
}

void descell(MapCell cell, ElementId roleId) {
  // Without this return, an unmatched call could make a wall walkable.
  if (!roles.leave(cell, roleId)) return;
  const bool held = std::any_of(roles.begin(), roles.end(),
                                [&](const Place& place) { return place.cell == cell && place.inTheWay; });
  // If two roles block a cell, it opens only when the second has left.
  MCAstar::getInstance().setWalkable(cell.tx, cell.ty, !held);
}

std::optional<ElementId> getRoleByPos(MapCell cell) { return roles.at(cell); }

void addMonsterPosition(MapCell cell, ElementId monsterId) { monsters.push_back({cell, monsterId}); }
void deleteMonsterPosition(MapCell cell, ElementId monsterId) { monsters.leave(cell, monsterId); }
std::optional<ElementId> getMonsterByPos(MapCell cell) { return monsters.at(cell); }

void inportalCell(const p_map_portal& portal) {
  // A portal sent again replaces its older entry.
  delportalCell(portal.id);
  portals.push_back(portal);
}
void delportalCell(ElementId portalId) {
  std::erase_if(portals, [&](const p_map_portal& portal) { return portal.id == portalId; });
}
// The pointer leads into the list and holds only until a portal comes or goes.
const p_map_portal* portalAt(MapCell cell) {
  for (const p_map_portal& portal : portals)
    if (portal.pos.tx == cell.tx && portal.pos.ty == cell.ty) return &portal;
  return nullptr;
}

void addHuoqiang(MapCell cell) { fireWalls.push_back({cell, 0}); }
void delHuoqiang(MapCell cell) { fireWalls.leave(cell, 0); }
bool hasHuoqiang(MapCell cell) {
  return std::any_of(fireWalls.begin(), fireWalls.end(), [&](const Place& fire) {
    // The fire's own cell and its four direct neighbours; a diagonal one is 2 away.
    return std::abs(fire.cell.tx - cell.tx) + std::abs(fire.cell.ty - cell.ty) <= 1;
  });
}
void clearHuoqiang() { fireWalls.clear(); }

void resetcell() {
  roles.clear();
  monsters.clear();
  portals.clear();
  fireWalls.clear();
}

}  // namespace ElementsManager
