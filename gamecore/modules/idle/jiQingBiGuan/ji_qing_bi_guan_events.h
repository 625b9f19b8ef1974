// The events of the retreat.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_JIQINGBIGUAN_TASK_VIEW{"OPEN_CLOSE_JIQINGBIGUAN_TASK_VIEW"};
}  // namespace EventType
