// For features whose state the server pushes only once: what it said while the line was cut is lost.
#pragma once
#include "gamecore/manager/core_events.h"

namespace EventType {
/// The player is back in the world after a lost connection. GAME_ENTER is not raised again.
inline Event<> GAME_RECONNECTED{"GAME_RECONNECTED"};
}  // namespace EventType
