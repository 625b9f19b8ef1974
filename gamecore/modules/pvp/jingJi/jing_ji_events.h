// The events of the arena hub.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_JING_JI_VIEW{"OPEN_CLOSE_JING_JI_VIEW"};
}  // namespace EventType
