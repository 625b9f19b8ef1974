// What other features ask of the chat directly. Everything else goes through chat_events.h.
#pragma once
#include "gamecore/modules/social/chat/chat.h"
#include "gamecore/modules/social/chat/chat_events.h"
#include "gamecore/proto/chat.h"

namespace ChatController {

/// Whether the player's level is enough for the line's channel; if not, the player is told.
bool maySpeak(const OutgoingChat& line);

}  // namespace ChatController
