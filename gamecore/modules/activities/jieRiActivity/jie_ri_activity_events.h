// The events of festivals.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_JIE_RI_ACTIVITY_VIEW{"OPEN_CLOSE_JIE_RI_ACTIVITY_VIEW"};
}  // namespace EventType
