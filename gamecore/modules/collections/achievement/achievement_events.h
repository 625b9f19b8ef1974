// The events of achievements and medals.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_ACHIEVEMENT_VIEW{"OPEN_CLOSE_ACHIEVEMENT_VIEW"};
/// Dormant: the achievements as cards whose rewards are claimed.
inline WindowEvent OPEN_CLOSE_ACHIEVEMENT_CARDS_VIEW{"OPEN_CLOSE_ACHIEVEMENT_CARDS_VIEW"};

inline Event<> ACHIEVEMENT_INFO_CHANGED{"ACHIEVEMENT_INFO_CHANGED"};
inline Event<> MEDAL_LEVEL_CHANGED{"MEDAL_LEVEL_CHANGED"};
}  // namespace EventType
