// The events of trade between players.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_DEAL_VIEW{"OPEN_CLOSE_DEAL_VIEW"};
}  // namespace EventType
