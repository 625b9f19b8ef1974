// The events of strange fire.
#pragma once
#include "gamecore/modules/growth/ladder/ladder_events.h"

namespace EventType {
inline LadderWindowEvent OPEN_CLOSE_XFIRE_VIEW{"OPEN_CLOSE_XFIRE_VIEW"};
}  // namespace EventType
