// The events of the leaderboards.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_RANKING_VIEW{"OPEN_CLOSE_RANKING_VIEW"};
}  // namespace EventType
