#pragma once
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/activities/commonTimingActivity/common_timing_activity_events.h"
#include "gamecore/ui/ui.h"

/// While the panel exists, the last half minute before `endTime()` is counted down on the screen.
inline void warnOfEnd(Node& panel, std::function<std::int64_t()> endTime) {
  panel.every(1, [endTime = std::move(endTime)] {
    const std::int64_t left = endTime() - GameGlobal.serverTime;
    if (left > 0 && left <= 30)
      Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_TIMING_ACTIVITY_END_TIP_VIEW, {.data = endTime()});
  });
}
