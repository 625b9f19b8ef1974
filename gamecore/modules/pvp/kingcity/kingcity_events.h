// The events of the royal city siege.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_KINGCITY_NPC_VIEW{"OPEN_KINGCITY_NPC_VIEW"};
}  // namespace EventType
