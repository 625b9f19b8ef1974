#pragma once
#include "gamecore/manager/core_events.h"

namespace EventType {
/// The player is back in the world after a lost line. GAME_ENTER is not raised again; what features ask for
/// then (Feature::onGameEnter), they ask for again.
inline Event<> GAME_RECONNECTED{"GAME_RECONNECTED"};
}  // namespace EventType
