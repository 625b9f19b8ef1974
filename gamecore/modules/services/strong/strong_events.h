// The events of the become-stronger hints.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_FAILED_VIEW{"OPEN_CLOSE_FAILED_VIEW"};
inline WindowEvent OPEN_CLOSE_STRONG_LIST_VIEW{"OPEN_CLOSE_STRONG_LIST_VIEW"};
}  // namespace EventType
