// The events of wings.
#pragma once
#include "gamecore/modules/growth/ladder/ladder_events.h"

namespace EventType {
inline LadderWindowEvent OPEN_CLOSE_GUANGYI_VIEW{"OPEN_CLOSE_GUANGYI_VIEW"};
}  // namespace EventType
