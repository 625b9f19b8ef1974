// The events of rewards for returning players.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_REGRESSION_VIEW{"OPEN_CLOSE_REGRESSION_VIEW"};
}  // namespace EventType
