// The events of the island's treasure room.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
// Both show the box that the server described last.
inline WindowEvent OPEN_CLOSE_TREASURE_OPEN_VIEW{"OPEN_CLOSE_TREASURE_OPEN_VIEW"};
inline WindowEvent OPEN_CLOSE_TREASURE_FETCH_VIEW{"OPEN_CLOSE_TREASURE_FETCH_VIEW"};
}  // namespace EventType
