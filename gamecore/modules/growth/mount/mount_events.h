// The events of mounts.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_MOUNT_VIEW{"OPEN_CLOSE_MOUNT_VIEW"};
}  // namespace EventType
