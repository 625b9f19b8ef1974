// The events of the map window.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_MAP_PANEL{"OPEN_CLOSE_MAP_PANEL"};
}  // namespace EventType
