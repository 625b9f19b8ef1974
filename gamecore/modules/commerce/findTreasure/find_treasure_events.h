// The events of the treasure hunt.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_FIND_TREASURE_VIEW{"OPEN_CLOSE_FIND_TREASURE_VIEW"};
inline Event<> NOTIFY_TREASURE_HUNT_SUCC{"NOTIFY_TREASURE_HUNT_SUCC"};
}  // namespace EventType
