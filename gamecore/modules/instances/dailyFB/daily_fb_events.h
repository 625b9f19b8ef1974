// The events of daily missions and instances.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_CAILIAO_FB_VIEW{"OPEN_CLOSE_CAILIAO_FB_VIEW"};
inline WindowEvent OPEN_CLOSE_DAILY_FB_VIEW{"OPEN_CLOSE_DAILY_FB_VIEW"};
}  // namespace EventType
