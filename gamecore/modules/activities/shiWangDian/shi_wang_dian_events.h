// The events of the ghoul hall.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_SHIWANGDIAN_TASK_VIEW{"OPEN_CLOSE_SHIWANGDIAN_TASK_VIEW"};
}  // namespace EventType
