// The events of the settings.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_SETTING_PANEL{"OPEN_CLOSE_SETTING_PANEL"};
inline WindowEvent OPEN_CLOSE_SETTING_UPDATE_PANEL{"OPEN_CLOSE_SETTING_UPDATE_PANEL"};
}  // namespace EventType
