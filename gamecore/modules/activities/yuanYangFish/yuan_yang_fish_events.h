// The events of island fishing.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_YUAN_YANG_FISH_NPC_VIEW{"OPEN_CLOSE_YUAN_YANG_FISH_NPC_VIEW"};
}  // namespace EventType
