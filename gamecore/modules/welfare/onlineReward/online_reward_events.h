// The events of the reward hall.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_ONLINEREWARD_VIEW{"OPEN_CLOSE_ONLINEREWARD_VIEW"};
inline Event<> REQUEST_ONLINEREWARD{"REQUEST_ONLINEREWARD"};
}  // namespace EventType
