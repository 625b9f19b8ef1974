// The events of a new server's offers.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_PROMOTION_ACTIVITY_VIEW{"OPEN_CLOSE_PROMOTION_ACTIVITY_VIEW"};
/// One offer's page for another window: `ui::pageOf(SHOW_PROMOTION_PAGE, {.type = offer}, {680, 560})`.
inline WindowEvent SHOW_PROMOTION_PAGE{"SHOW_PROMOTION_PAGE"};
}  // namespace EventType
