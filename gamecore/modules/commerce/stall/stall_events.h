// The events of the player market.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_STALL_VIEW{"OPEN_CLOSE_STALL_VIEW"};
}  // namespace EventType
