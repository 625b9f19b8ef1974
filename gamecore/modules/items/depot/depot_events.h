// The events of the depot.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_DEPOT_VIEW{"OPEN_CLOSE_DEPOT_VIEW"};
}  // namespace EventType
