// The events of instance requests and their side panels.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_BOSS_VIEW{"OPEN_CLOSE_BOSS_VIEW"};
inline WindowEvent OPEN_CLOSE_CROSS_SERVER_ONE_VS_ONE_VIEW{"OPEN_CLOSE_CROSS_SERVER_ONE_VS_ONE_VIEW"};
inline WindowEvent OPEN_CLOSE_CS_FAMILYBOSS_VIEW{"OPEN_CLOSE_CS_FAMILYBOSS_VIEW"};
inline WindowEvent OPEN_CLOSE_HE_FU_HUO_DONG_VIEW{"OPEN_CLOSE_HE_FU_HUO_DONG_VIEW"};
inline WindowEvent OPEN_CLOSE_WORLD_BOSS_FB_VIEW{"OPEN_CLOSE_WORLD_BOSS_FB_VIEW"};
}  // namespace EventType
