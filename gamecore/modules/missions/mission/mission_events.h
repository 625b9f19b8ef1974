// The events of missions.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_MISSION_VIEW{"OPEN_CLOSE_MISSION_VIEW"};
}  // namespace EventType
