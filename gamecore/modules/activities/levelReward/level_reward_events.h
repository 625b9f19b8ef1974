// The events of level gifts.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_LEVEL_REWARD_VIEW{"OPEN_CLOSE_LEVEL_REWARD_VIEW"};
}  // namespace EventType
