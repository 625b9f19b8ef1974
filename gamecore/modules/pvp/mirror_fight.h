// What the fights against mirrors of other players do alike when they end.
#pragma once
#include "gamecore/common/travel_events.h"
#include "gamecore/modules/pvp/pvp_widgets.h"
#include "gamecore/modules/services/strong/strong_events.h"

namespace Pvp {

inline void tellFightResult(bool won) {
  ui::showTip(won ? "激情热血就是爽快！" : "是我失败了",
              {.color = won ? ui::color::green : ui::color::red, .seconds = 3});
  Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, false);
}

/// The server takes the loser off the map, so closing the screen asks for nothing.
inline void showDefeat() {
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_FAILED_VIEW, {.data = FailedScreen{.quitCallback = [] {}}});
}

}  // namespace Pvp
