// The events of the companion.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_ZHANSHEN_LEVELUP_VIEW{"OPEN_CLOSE_ZHANSHEN_LEVELUP_VIEW"};
inline WindowEvent OPEN_CLOSE_ZHANSHEN_SHOW_VIEW{"OPEN_CLOSE_ZHANSHEN_SHOW_VIEW"};
/// `type` is the id of the companion to select.
inline WindowEvent OPEN_CLOSE_ZHANSHEN_VIEW{"OPEN_CLOSE_ZHANSHEN_VIEW"};
}  // namespace EventType
