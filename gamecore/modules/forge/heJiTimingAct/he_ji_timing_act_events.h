// The events of the timed rune mission.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_HE_JI_TIMING_ACT_VIEW{"OPEN_CLOSE_HE_JI_TIMING_ACT_VIEW"};
inline WindowEvent OPEN_CLOSE_XIAN_SHI_ACT_TIP_VIEW{"OPEN_CLOSE_XIAN_SHI_ACT_TIP_VIEW"};  // the announcement
}  // namespace EventType
