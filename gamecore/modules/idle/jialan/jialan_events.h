// The events of the temple bosses.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_JIA_LAN_ENTER_VIEW{"OPEN_CLOSE_JIA_LAN_ENTER_VIEW"};
inline WindowEvent OPEN_CLOSE_JIA_LAN_NPC_VIEW{"OPEN_CLOSE_JIA_LAN_NPC_VIEW"};
}  // namespace EventType
