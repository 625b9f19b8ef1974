// The events of the offline hang.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_OFFLINE_GUAJI_VIEW{"OPEN_CLOSE_OFFLINE_GUAJI_VIEW"};
}  // namespace EventType
