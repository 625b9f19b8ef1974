// The events of the daily consumption rewards.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_DAILYCONSUME_VIEW{"OPEN_CLOSE_DAILYCONSUME_VIEW"};
}  // namespace EventType
