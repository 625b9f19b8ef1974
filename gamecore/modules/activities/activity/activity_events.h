// The events of the schedule of timed activities and of its hall.
#pragma once
#include "gamecore/manager/dispatcher.h"

struct m_race_end_toc;

namespace EventType {
inline WindowEvent OPEN_CLOSE_ACTIVITY_VIEW{"OPEN_CLOSE_ACTIVITY_VIEW"};
inline Event<const m_race_end_toc&> RACE_END_COUNT_TOC{"RACE_END_COUNT_TOC"};
/// The server has stopped the activity of this id, whether the schedule lists it or not.
inline Event<int> ACTIVITY_STOPPED{"ACTIVITY_STOPPED"};
}  // namespace EventType
