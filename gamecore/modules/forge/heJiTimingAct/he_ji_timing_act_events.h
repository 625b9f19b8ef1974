// The events of the timed rune mission.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_HE_JI_TIMING_ACT_VIEW{"OPEN_CLOSE_HE_JI_TIMING_ACT_VIEW"};
}  // namespace EventType
