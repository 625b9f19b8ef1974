// The events of talking to NPCs. The talk itself, OPEN_NPC_TALK_VIEW, stands in common/travel_events.h.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
/// The plain dialogue of `npcId`. Dormant: no NPC opens it.
inline WindowEvent OPEN_CLOSE_PLAIN_NPC_TALK_VIEW{"OPEN_CLOSE_PLAIN_NPC_TALK_VIEW"};
inline WindowEvent OPEN_CLOSE_JEWELER_VIEW{"OPEN_CLOSE_JEWELER_VIEW"};  // no window answers it
}  // namespace EventType
