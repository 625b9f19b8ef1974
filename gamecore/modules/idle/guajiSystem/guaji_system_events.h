// The events of the idle stages.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_MAIN_UI_FUNC_VIEW{"OPEN_MAIN_UI_FUNC_VIEW"};
}  // namespace EventType
