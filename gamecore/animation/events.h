// What animations tell everybody.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
/// The player's own figure shows the last frame of this action.
inline Event<std::string_view> ANIMATION_PLAY_END{"ANIMATION_PLAY_END"};
}  // namespace EventType
