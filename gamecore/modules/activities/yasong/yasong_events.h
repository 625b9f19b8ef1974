// The events of the prisoner escort.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_YASONG_ACCEPT_VIEW{"OPEN_YASONG_ACCEPT_VIEW"};
inline WindowEvent OPEN_YASONG_TASK_VIEW{"OPEN_YASONG_TASK_VIEW"};
}  // namespace EventType
