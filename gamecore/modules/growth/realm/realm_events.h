// The events of rebirth.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_EXCHANGEXIUWEI{"OPEN_CLOSE_EXCHANGEXIUWEI"};
inline WindowEvent OPEN_CLOSE_REALM_VIEW{"OPEN_CLOSE_REALM_VIEW"};
}  // namespace EventType
