// The events of the timed gift offer.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_TIMERBUY_VIEW{"OPEN_CLOSE_TIMERBUY_VIEW"};
}  // namespace EventType
