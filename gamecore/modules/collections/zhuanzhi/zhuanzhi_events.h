// The events of class transfer.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_ZHUANZHI_VIEW{"OPEN_CLOSE_ZHUANZHI_VIEW"};
}  // namespace EventType
