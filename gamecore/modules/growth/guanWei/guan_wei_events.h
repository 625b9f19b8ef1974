// The events of official rank and seals.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_GUANWEI_VIEW{"OPEN_CLOSE_GUANWEI_VIEW"};
}  // namespace EventType
