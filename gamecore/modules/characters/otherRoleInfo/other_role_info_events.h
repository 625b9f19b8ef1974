// The events of the panels of other players.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_OTHER_ROLE_VIEW{"OPEN_CLOSE_OTHER_ROLE_VIEW"};
}  // namespace EventType
