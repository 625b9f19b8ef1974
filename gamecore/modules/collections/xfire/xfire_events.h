// The events of strange fire.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_XFIRE_VIEW{"OPEN_CLOSE_XFIRE_VIEW"};
}  // namespace EventType
