// The events of entering maps through NPCs.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_ENTERMAP_VIEW{"OPEN_CLOSE_ENTERMAP_VIEW"};
inline WindowEvent OPEN_CLOSE_KUANGCHANG_VIEW{"OPEN_CLOSE_KUANGCHANG_VIEW"};
}  // namespace EventType
