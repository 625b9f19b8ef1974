// The events of the reward for installing the game box.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_GAMEBOX_VIEW{"OPEN_CLOSE_GAMEBOX_VIEW"};
}  // namespace EventType
