// The events of the offers of a new server.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_PROMOTION_ACTIVITY_VIEW{"OPEN_CLOSE_PROMOTION_ACTIVITY_VIEW"};
}  // namespace EventType
