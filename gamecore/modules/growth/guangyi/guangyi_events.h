// The events of wings.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_GUANGYI_VIEW{"OPEN_CLOSE_GUANGYI_VIEW"};
}  // namespace EventType
