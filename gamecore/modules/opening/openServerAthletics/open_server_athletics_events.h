// The events of the competition window.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_OPEN_COMPETITIVE_VIEW{"OPEN_CLOSE_OPEN_COMPETITIVE_VIEW"};
}  // namespace EventType
