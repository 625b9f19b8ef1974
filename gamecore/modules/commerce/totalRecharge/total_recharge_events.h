// The events of the cumulative recharge.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_TOTAL_RECHARGE_VIEW{"OPEN_CLOSE_TOTAL_RECHARGE_VIEW"};
}  // namespace EventType
