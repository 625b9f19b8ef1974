// The events of gift codes.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_ACTCODE_VIEW{"OPEN_CLOSE_ACTCODE_VIEW"};
}  // namespace EventType
