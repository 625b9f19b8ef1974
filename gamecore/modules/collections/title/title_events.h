// The events of titles.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_TITLE_VIEW{"OPEN_CLOSE_TITLE_VIEW"};
}  // namespace EventType
