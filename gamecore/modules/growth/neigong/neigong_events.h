// The events of inner power.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_NEIGONG_VIEW{"OPEN_CLOSE_NEIGONG_VIEW"};
}  // namespace EventType
