// The events of soul refining.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_LIAN_HUN_VIEW{"OPEN_CLOSE_LIAN_HUN_VIEW"};
}  // namespace EventType
