// The events of the healer.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_HEALNPC_VIEW{"OPEN_CLOSE_HEALNPC_VIEW"};
}  // namespace EventType
