// The events of secret skills.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_TEJI_VIEW{"OPEN_CLOSE_TEJI_VIEW"};
}  // namespace EventType
