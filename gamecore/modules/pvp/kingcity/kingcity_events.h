// The events of the royal city siege.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_KINGCITY_NPC_VIEW{"OPEN_KINGCITY_NPC_VIEW"};
inline WindowEvent OPEN_CLOSE_KINGCITY_SHOW_PAGE{"OPEN_CLOSE_KINGCITY_SHOW_PAGE"};  // of the arena hub
// KingcityModel holds a new record.
inline Event<> UPDATE_VIEW_KINGCITY{"UPDATE_VIEW_KINGCITY"};            // of the siege
inline Event<> UPDATE_SHOW_VIEW_KINGCITY{"UPDATE_SHOW_VIEW_KINGCITY"};  // of the family that holds the city
}  // namespace EventType
