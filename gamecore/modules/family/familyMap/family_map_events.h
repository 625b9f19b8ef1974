// The events of the family's supply transport.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_FAMILYMAP_TASK_FINISH_VIEW{"OPEN_CLOSE_FAMILYMAP_TASK_FINISH_VIEW"};
inline WindowEvent OPEN_CLOSE_FAMILYMAP_TASK_VIEW{"OPEN_CLOSE_FAMILYMAP_TASK_VIEW"};
inline WindowEvent OPEN_CLOSE_FAMILYMAP_VIEW{"OPEN_CLOSE_FAMILYMAP_VIEW"};
}  // namespace EventType
