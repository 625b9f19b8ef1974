// The events of the daily prayer.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_CAISHEN_VIEW{"OPEN_CLOSE_CAISHEN_VIEW"};
inline WindowEvent OPEN_CLOSE_CAISHEN_VIEW_NEW{"OPEN_CLOSE_CAISHEN_VIEW_NEW"};
}  // namespace EventType
