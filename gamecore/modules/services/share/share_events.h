// The events of sharing.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_SHARE_VIEW{"OPEN_CLOSE_SHARE_VIEW"};
}  // namespace EventType
