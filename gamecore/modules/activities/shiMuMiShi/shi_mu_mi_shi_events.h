// The events of the stone maze.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_SHIMU7_NPC_VIEW{"OPEN_CLOSE_SHIMU7_NPC_VIEW"};
inline WindowEvent OPEN_CLOSE_SHIMUMISHI_TASK_VIEW{"OPEN_CLOSE_SHIMUMISHI_TASK_VIEW"};
}  // namespace EventType
