// One line of the chat window's list.
#pragma once
#include "gamecore/modules/social/chat/chat_model.h"
#include "gamecore/ui/names.h"

inline constexpr float chatLineWidth = 388;

/// What its links open belongs to `window`, which must outlive it.
Own<Node> createMsgNode(const ChatLinePtr& line, Node& window);
