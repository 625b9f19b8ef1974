// The events of the daily goals.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
/// Opens the reward hall on their tab.
inline WindowEvent OPEN_CLOSE_ACTIVITY_PLAY_VIEW{"OPEN_CLOSE_ACTIVITY_PLAY_VIEW"};
/// Their page; without a host a window of its own, which is dormant.
inline WindowEvent OPEN_CLOSE_ACTIVITY_PLAY_VIEW_NEW{"OPEN_CLOSE_ACTIVITY_PLAY_VIEW_NEW"};
inline Event<bool> UPDATE_ACTIVITY_PLAY_RED_TIP{"UPDATE_ACTIVITY_PLAY_RED_TIP"};  // a box waits
}  // namespace EventType
