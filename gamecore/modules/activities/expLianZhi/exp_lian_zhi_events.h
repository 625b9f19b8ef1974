// The events of refining experience.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_EXPLIANZHI_VIEW{"OPEN_CLOSE_EXPLIANZHI_VIEW"};
}  // namespace EventType
