// The events of chat.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_CHAT_LABA_VIEW{"OPEN_CLOSE_CHAT_LABA_VIEW"};
inline WindowEvent OPEN_CLOSE_CHAT_VIEW{"OPEN_CLOSE_CHAT_VIEW"};
}  // namespace EventType
