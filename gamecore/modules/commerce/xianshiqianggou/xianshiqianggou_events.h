// The events of the rush purchase.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_XIANSHIQIANGGOU_VIEW{"OPEN_CLOSE_XIANSHIQIANGGOU_VIEW"};
}  // namespace EventType
