// The events of mounts.
#pragma once
#include "gamecore/modules/growth/ladder/ladder_events.h"

namespace EventType {
inline LadderWindowEvent OPEN_CLOSE_MOUNT_VIEW{"OPEN_CLOSE_MOUNT_VIEW"};
}  // namespace EventType
