// The events of the promotion showcase.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_ACTIVITYSHOW_VIEW{"OPEN_CLOSE_ACTIVITYSHOW_VIEW"};
}  // namespace EventType
