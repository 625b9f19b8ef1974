// What the chat window asks of the rules of speaking.
#pragma once
#include "gamecore/modules/social/chat/chat.h"
#include "gamecore/modules/social/chat/chat_events.h"
#include "gamecore/proto/chat.h"

namespace ChatController {

/// Whether the player's level is enough for the line's channel; if not, the player is told.
bool maySpeak(const OutgoingChat& line);

}  // namespace ChatController
