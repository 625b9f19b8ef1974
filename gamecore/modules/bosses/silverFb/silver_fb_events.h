// The events of the silver instance.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_SILVERFB_MSG_VIEW{"OPEN_CLOSE_SILVERFB_MSG_VIEW"};
inline WindowEvent OPEN_CLOSE_SILVERFB_VIEW{"OPEN_CLOSE_SILVERFB_VIEW"};
}  // namespace EventType
