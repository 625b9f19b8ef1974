// The events of wings.
#pragma once
#include "gamecore/modules/growth/ladder/ladder_events.h"

namespace EventType {
inline LadderWindowEvent OPEN_CLOSE_GUANGYI_VIEW{"OPEN_CLOSE_GUANGYI_VIEW"};
/// Dormant: wings, mounts and strange fire behind three tabs. `index` is the tab.
inline WindowEvent OPEN_CLOSE_WING_PANEL{"OPEN_CLOSE_WING_PANEL"};
}  // namespace EventType
