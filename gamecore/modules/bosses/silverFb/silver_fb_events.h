// The events of the silver instance, which is dormant.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_SILVERFB_MSG_VIEW{"OPEN_CLOSE_SILVERFB_MSG_VIEW"};  // type: the seconds left
/// type: 1 the silver instance, 2 the thunder hammer, 3 the myth set
inline WindowEvent OPEN_CLOSE_SILVERFB_VIEW{"OPEN_CLOSE_SILVERFB_VIEW"};
}  // namespace EventType
