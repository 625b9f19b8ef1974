// The events of the fights against mirrors of nearby players.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_NEAR_BODY_PAGE{"OPEN_CLOSE_NEAR_BODY_PAGE"};  // of the arena hub
}  // namespace EventType
