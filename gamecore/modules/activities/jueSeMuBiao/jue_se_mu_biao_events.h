// The events of role goals.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_JUESE_MUBIAO_VIEW{"OPEN_CLOSE_JUESE_MUBIAO_VIEW"};
}  // namespace EventType
