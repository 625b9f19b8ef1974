// The events of the carnival.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_CARNIVAL_VIEW{"OPEN_CLOSE_CARNIVAL_VIEW"};
}  // namespace EventType
