// The events of the competition window.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
/// type: the tab, an ActConstant.
inline WindowEvent OPEN_CLOSE_OPEN_COMPETITIVE_VIEW{"OPEN_CLOSE_OPEN_COMPETITIVE_VIEW"};
inline WindowEvent OPEN_CLOSE_OLDER_COMPETITIVE_VIEW{"OPEN_CLOSE_OLDER_COMPETITIVE_VIEW"};  // dormant
}  // namespace EventType
