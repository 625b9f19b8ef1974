// The events of entering maps through NPCs.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
/// The window of `npcId`. With `isGuide` the data is the id of the mission that has sent the player.
inline WindowEventOf<int> OPEN_CLOSE_ENTERMAP_VIEW{"OPEN_CLOSE_ENTERMAP_VIEW"};
/// The description of the mine. Dormant: nothing opens it.
inline WindowEvent OPEN_CLOSE_KUANGCHANG_VIEW{"OPEN_CLOSE_KUANGCHANG_VIEW"};
}  // namespace EventType
