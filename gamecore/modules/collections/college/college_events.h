// The events of the divine furnace.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
/// `index` is a tab, 1 to 7; without it `type` names a slot.
inline WindowEvent OPEN_CLOSE_COLLEGE_VIEW{"OPEN_CLOSE_COLLEGE_VIEW"};
/// Dormant: the deterrence that the levels of the jade give.
inline WindowEvent OPEN_CLOSE_COLLEGE_WEISHE_VIEW{"OPEN_CLOSE_COLLEGE_WEISHE_VIEW"};
}  // namespace EventType
