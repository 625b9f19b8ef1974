// The events of the recharge rebate.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_CHONGZHIHUIKUI_VIEW{"OPEN_CLOSE_CHONGZHIHUIKUI_VIEW"};
}  // namespace EventType
