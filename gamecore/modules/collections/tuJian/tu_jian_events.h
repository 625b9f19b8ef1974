// The events of the card handbook.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_TUJIAN_VIEW{"OPEN_CLOSE_TUJIAN_VIEW"};
}  // namespace EventType
