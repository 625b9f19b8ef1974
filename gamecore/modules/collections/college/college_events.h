// The events of the divine furnace.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_COLLEGE_VIEW{"OPEN_CLOSE_COLLEGE_VIEW"};
}  // namespace EventType
