// What other features ask of the chat directly. Everything else goes through chat_events.h.
#pragma once
#include "gamecore/modules/social/chat/chat_events.h"
#include "gamecore/proto/chat.h"

namespace ChatController {

/// Takes a line as if the server had sent it, the player's receive filter included.
void receiveChannelLine(const m_chat_channel_toc& line);

}  // namespace ChatController
