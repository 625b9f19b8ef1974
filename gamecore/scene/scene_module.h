// What the scene asks of the map's server.
#pragma once
#include <span>

#include "native/mc_astar.h"

namespace SceneModule {

/// Lets my player onto a map; the reply builds the scene.
void requestEnterMap(int mapId);
void startChangeMap(int mapid, int tx, int ty, bool random_pos = false);

/// My player steps into a cell.
void walkThrough(int tx, int ty, int dir);
/// My player sets out through these cells, in the order in which it will walk them, for others to see.
void walkPath(std::span<const MapCell> path);

}  // namespace SceneModule
