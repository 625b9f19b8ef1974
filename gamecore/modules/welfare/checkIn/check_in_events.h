// The events of the monthly sign-in.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_CHECKIN_VIEW{"OPEN_CLOSE_CHECKIN_VIEW"};
inline Event<> REQUEST_CHECKIN_QUERY{"REQUEST_CHECKIN_QUERY"};
inline Event<> REQUEST_CHECKIN_REWARD{"REQUEST_CHECKIN_REWARD"};
inline Event<> UPDATE_CHECKIN_VIEW{"UPDATE_CHECKIN_VIEW"};
}  // namespace EventType
