// The events of the showcase of promotions.
#pragma once
#include <vector>

#include "gamecore/manager/dispatcher.h"

struct ActivityShowRow;
/// The tabs that the player has to see before the window closes, in that order.
using ForcedShowTabs = std::vector<const ActivityShowRow*>;

namespace EventType {
inline WindowEventOf<ForcedShowTabs> OPEN_CLOSE_ACTIVITYSHOW_VIEW{"OPEN_CLOSE_ACTIVITYSHOW_VIEW"};
}  // namespace EventType
