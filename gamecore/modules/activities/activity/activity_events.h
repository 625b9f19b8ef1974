// The events of the schedule of timed activities.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_ACTIVITY_VIEW{"OPEN_CLOSE_ACTIVITY_VIEW"};
}  // namespace EventType
