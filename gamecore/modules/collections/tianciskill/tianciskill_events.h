// The events of the promotion tip.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_TIANCISKILL_VIEW{"OPEN_CLOSE_TIANCISKILL_VIEW"};
}  // namespace EventType
