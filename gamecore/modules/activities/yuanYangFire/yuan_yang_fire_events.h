// The events of the island bonfire.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_YUAN_YANG_FIRE_NPC_VIEW{"OPEN_CLOSE_YUAN_YANG_FIRE_NPC_VIEW"};
}  // namespace EventType
