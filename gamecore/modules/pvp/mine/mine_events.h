// The events of mining and robbing.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_MINE_REWARD_VIEW{"OPEN_CLOSE_MINE_REWARD_VIEW"};
inline WindowEvent OPEN_CLOSE_MINE_VIEW{"OPEN_CLOSE_MINE_VIEW"};
}  // namespace EventType
