// The events of friends, mail and teams.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_APPLY_VIEW{"OPEN_CLOSE_APPLY_VIEW"};
inline WindowEvent OPEN_CLOSE_FRIEND_VIEW{"OPEN_CLOSE_FRIEND_VIEW"};
inline WindowEvent OPEN_CLOSE_TEAM_VIEW{"OPEN_CLOSE_TEAM_VIEW"};
}  // namespace EventType
