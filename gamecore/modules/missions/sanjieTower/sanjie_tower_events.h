// The events of the tower.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_SANJIE_TOWER_VIEW{"OPEN_CLOSE_SANJIE_TOWER_VIEW"};
inline WindowEvent OPEN_CLOSE_SANJIE_TOWE_FB_VIEW{"OPEN_CLOSE_SANJIE_TOWE_FB_VIEW"};
}  // namespace EventType
