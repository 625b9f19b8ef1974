// The events of the guard instance.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_TD_BOSS_ENTRY_VIEW{"OPEN_CLOSE_TD_BOSS_ENTRY_VIEW"};
}  // namespace EventType
