// The events of daily missions and instances.
#pragma once
#include "gamecore/manager/dispatcher.h"

enum class DailyMissionChange { progress = 1, replaced, rerolled };

namespace EventType {
inline Event<DailyMissionChange> UPDATE_DAILY_MISSION{"UPDATE_DAILY_MISSION"};

inline WindowEvent OPEN_CLOSE_CAILIAO_FB_VIEW{"OPEN_CLOSE_CAILIAO_FB_VIEW"};
/// index: 1 star mission, 2 guard dungeon, 3 material instances, 4 bounty, 5 mining
inline WindowEvent OPEN_CLOSE_DAILY_FB_VIEW{"OPEN_CLOSE_DAILY_FB_VIEW"};
}  // namespace EventType
