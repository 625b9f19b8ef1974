// The events of the strategy articles.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_GONGLUE_VIEW{"OPEN_CLOSE_GONGLUE_VIEW"};
}  // namespace EventType
