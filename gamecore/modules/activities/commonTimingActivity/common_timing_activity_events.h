// The events of the dialogue and end tip of timed activities.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_TIMING_ACTIVITY_END_TIP_VIEW{"OPEN_CLOSE_TIMING_ACTIVITY_END_TIP_VIEW"};
inline WindowEvent OPEN_CLOSE_TIMING_ACTIVITY_NPC_DIALOG_VIEW{"OPEN_CLOSE_TIMING_ACTIVITY_NPC_DIALOG_VIEW"};
}  // namespace EventType
