// The events of the map window.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
/// index: 2 the world map, which is dormant. A further opening closes the window.
inline WindowEvent OPEN_CLOSE_MAP_PANEL{"OPEN_CLOSE_MAP_PANEL"};
inline Event<> SMALL_MAP_BOSS_SIGN_UPDATE{"SMALL_MAP_BOSS_SIGN_UPDATE"};
}  // namespace EventType
