// The events of the guard instance.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_TD_BOSS_ENTRY_VIEW{"OPEN_CLOSE_TD_BOSS_ENTRY_VIEW"};
/// The entry page, 642 x 515, which the daily panel shows on its second tab.
inline WindowEvent OPEN_CLOSE_TD_BOSS_ENTER_PAGE{"OPEN_CLOSE_TD_BOSS_ENTER_PAGE"};
}  // namespace EventType
