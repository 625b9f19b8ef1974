// The events of refining ingots into experience.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_EXPLIANZHI_VIEW{"OPEN_CLOSE_EXPLIANZHI_VIEW"};  // a window of its own; dormant
/// For another window: `ui::pageOf(OPEN_CLOSE_EXPLIANZHI_PAGE, {}, {680, 560})`.
inline WindowEvent OPEN_CLOSE_EXPLIANZHI_PAGE{"OPEN_CLOSE_EXPLIANZHI_PAGE"};
}  // namespace EventType
