// The events of skills and their hotkeys.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_SKILL_VIEW{"OPEN_CLOSE_SKILL_VIEW"};
}  // namespace EventType
