// The events of achievements and medals.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_ACHIEVEMENT_VIEW{"OPEN_CLOSE_ACHIEVEMENT_VIEW"};
}  // namespace EventType
