// Who and what holds the cells of the current map. Knows no graphics.
#pragma once
#include <optional>

#include "gamecore/proto/map.h"
#include "gamecore/scene/element_ref.h"
#include "native/mc_astar.h"

namespace ElementsManager {

// Players stand in the way: walks lead around their cells where there is room. Several may share one, which
// is free again when the last of them has left. Only my own heroes step aside.
void inccell(MapCell cell, ElementId roleId, bool inTheWay = true);
void descell(MapCell cell, ElementId roleId);
/// Whoever came last.
std::optional<ElementId> getRoleByPos(MapCell cell);

// Monsters don't.
void addMonsterPosition(MapCell cell, ElementId monsterId);
void deleteMonsterPosition(MapCell cell, ElementId monsterId);
std::optional<ElementId> getMonsterByPos(MapCell cell);

void inportalCell(const p_map_portal& portal);
void delportalCell(ElementId portalId);
/// Null when no portal stands there.
const p_map_portal* portalAt(MapCell cell);

void addHuoqiang(MapCell cell);
void delHuoqiang(MapCell cell);
/// Whether a fire wall burns there or right beside.
bool hasHuoqiang(MapCell cell);
void clearHuoqiang();

/// Another map: nobody and nothing stands anywhere.
void resetcell();

}  // namespace ElementsManager
