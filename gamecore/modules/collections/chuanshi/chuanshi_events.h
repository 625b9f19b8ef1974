// The events of heirloom equipment.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_CHUANSHI_VIEW{"OPEN_CLOSE_CHUANSHI_VIEW"};
}  // namespace EventType
