// The events of purgatory equipment.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_THUNDER_VIEW{"OPEN_CLOSE_THUNDER_VIEW"};
}  // namespace EventType
