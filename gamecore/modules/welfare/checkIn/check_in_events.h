// The events of the monthly sign-in.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_CHECKIN_VIEW{"OPEN_CLOSE_CHECKIN_VIEW"};
}  // namespace EventType
