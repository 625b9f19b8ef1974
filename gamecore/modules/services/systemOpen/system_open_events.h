// The events of the notices of newly opened systems.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_SYSTEM_OPEN_DETAIL_VIEW{"OPEN_CLOSE_SYSTEM_OPEN_DETAIL_VIEW"};
inline WindowEvent OPEN_CLOSE_SYSTEM_OPEN_SHOW_VIEW{"OPEN_CLOSE_SYSTEM_OPEN_SHOW_VIEW"};
}  // namespace EventType
