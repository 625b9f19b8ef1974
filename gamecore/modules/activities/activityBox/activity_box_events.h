// The events of the treasure-box event.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_ACTIVITY_BOX{"OPEN_CLOSE_ACTIVITY_BOX"};
}  // namespace EventType
