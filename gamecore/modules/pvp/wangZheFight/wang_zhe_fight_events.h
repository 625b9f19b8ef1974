// The events of the ranked mirror arena.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_WANGZHEFIGHT_RESULT_VIEW{"OPEN_CLOSE_WANGZHEFIGHT_RESULT_VIEW"};
}  // namespace EventType
