// The events of the family's demon hunt.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_BLACKMARKET_VIEW{"OPEN_CLOSE_BLACKMARKET_VIEW"};
inline WindowEvent OPEN_CLOSE_FAMILY_TEAM_ENTRY_VIEW{"OPEN_CLOSE_FAMILY_TEAM_ENTRY_VIEW"};
inline WindowEvent OPEN_CLOSE_FAMILY_TEAM_MANAGER_VIEW{"OPEN_CLOSE_FAMILY_TEAM_MANAGER_VIEW"};
}  // namespace EventType
