// The events of the layered instance.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_SHEN_WEI_ENTER_VIEW{"OPEN_CLOSE_SHEN_WEI_ENTER_VIEW"};
inline WindowEvent OPEN_CLOSE_SHEN_WEI_NPC_VIEW{"OPEN_CLOSE_SHEN_WEI_NPC_VIEW"};
}  // namespace EventType
