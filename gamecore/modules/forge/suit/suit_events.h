// The events of the deify suit.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_SUIT_VIEW{"OPEN_CLOSE_SUIT_VIEW"};
}  // namespace EventType
