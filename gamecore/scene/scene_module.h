// What my player asks of the map's server.
#pragma once
#include <functional>
#include <span>

#include "native/mc_astar.h"

namespace SceneModule {

// --- Other maps ---

/// Lets my player onto a map; the reply builds the scene.
void requestEnterMap(int mapId);
/// Asks for the same map once more, after a refusal.
void requestEnterMapAgain();

void startChangeMap(int mapid, int tx, int ty, bool random_pos = false);
/// Teleports. `change_type` is how, as the server numbers it; 3 costs the player nothing. `onArrival`
/// replaces what was to be done after an earlier teleport. It is dropped with the teleport.
void startTransfer(int mapid, int tx, int ty, int change_type = 3, std::function<void()> onArrival = {});
/// The same, once the idle stages let the player go.
void startTransfer2(int mapid, int tx, int ty, int change_type = 3);

// --- This map ---

/// My player steps into a cell.
void walkThrough(int tx, int ty, int dir);
/// My player sets out through these cells, in the order in which it will walk them, for others to see.
void walkPath(std::span<const MapCell> path);
/// Takes a flag that my player stands beside.
void m_map_flag_touch_tos(std::int32_t actorId);

}  // namespace SceneModule
