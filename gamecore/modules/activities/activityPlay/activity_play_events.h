// The events of the daily goals.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_ACTIVITY_DETAIL_VIEW{"OPEN_CLOSE_ACTIVITY_DETAIL_VIEW"};
inline WindowEvent OPEN_CLOSE_ACTIVITY_PLAY_VIEW{"OPEN_CLOSE_ACTIVITY_PLAY_VIEW"};
inline WindowEvent OPEN_CLOSE_ACTIVITY_PLAY_VIEW_NEW{"OPEN_CLOSE_ACTIVITY_PLAY_VIEW_NEW"};
}  // namespace EventType
