// The events of the online gift.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_ONLINELIBAO_VIEW{"OPEN_CLOSE_ONLINELIBAO_VIEW"};
}  // namespace EventType
