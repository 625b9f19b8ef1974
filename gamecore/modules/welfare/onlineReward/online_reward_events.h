// The events of the reward hall.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_ONLINEREWARD_VIEW{"OPEN_CLOSE_ONLINEREWARD_VIEW"};
}  // namespace EventType
