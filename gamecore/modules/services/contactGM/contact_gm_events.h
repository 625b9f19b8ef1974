// The events of the feedback form.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_CONTACTGM_VIEW{"OPEN_CLOSE_CONTACTGM_VIEW"};
}  // namespace EventType
