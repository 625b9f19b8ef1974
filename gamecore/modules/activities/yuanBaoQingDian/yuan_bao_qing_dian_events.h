// The events of the gold celebration.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_YUANBAOJIANIANHUA_TASK_VIEW{"OPEN_CLOSE_YUANBAOJIANIANHUA_TASK_VIEW"};
}  // namespace EventType
