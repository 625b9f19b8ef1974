// The events of the prisoner escort.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_YASONG_ACCEPT_VIEW{"OPEN_YASONG_ACCEPT_VIEW"};
inline WindowEvent OPEN_YASONG_TASK_VIEW{"OPEN_YASONG_TASK_VIEW"};
inline WindowEvent OPEN_CLOSE_ESCORT_COMPLETE_VIEW{"OPEN_CLOSE_ESCORT_COMPLETE_VIEW"};  // the hand-in
}  // namespace EventType
