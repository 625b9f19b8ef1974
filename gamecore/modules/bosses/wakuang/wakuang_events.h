// The events of the mining map.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_WAKUANG_VIEW{"OPEN_CLOSE_WAKUANG_VIEW"};
}  // namespace EventType
