// The events of island fishing.
#pragma once
#include "gamecore/manager/dispatcher.h"

struct m_collect_start_toc;

namespace EventType {
inline WindowEvent OPEN_CLOSE_YUAN_YANG_FISH_NPC_VIEW{"OPEN_CLOSE_YUAN_YANG_FISH_NPC_VIEW"};

// Fishing is a gathering with a view of its own.
inline Event<const m_collect_start_toc&> START_FISH{"START_FISH"};
inline Event<> REMOVE_FISH_VIEW{"REMOVE_FISH_VIEW"};
}  // namespace EventType
