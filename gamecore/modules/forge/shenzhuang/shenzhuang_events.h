// The events of myth equipment.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_SHENZHUANG_DIVIDE{"OPEN_CLOSE_SHENZHUANG_DIVIDE"};
}  // namespace EventType
