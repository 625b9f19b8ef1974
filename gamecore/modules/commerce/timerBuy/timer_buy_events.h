// The events of the timed gift offer. It has no window and no reminder, so nothing answers the first two.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_TIMERBUY_VIEW{"OPEN_CLOSE_TIMERBUY_VIEW"};
inline Event<> INTERVAL_CHECK_TIMERBUY{"INTERVAL_CHECK_TIMERBUY"};
inline Event<> UPDATE_TIMERBUY_ICON{"UPDATE_TIMERBUY_ICON"};
}  // namespace EventType
