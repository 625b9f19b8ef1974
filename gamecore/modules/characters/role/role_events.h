// The events of the role window and revival.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_ROLE_VIEW{"OPEN_CLOSE_ROLE_VIEW"};
}  // namespace EventType
