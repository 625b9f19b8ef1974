// The events of chat.
#pragma once
#include "gamecore/manager/dispatcher.h"
#include "gamecore/stores/goods_model.h"
#include "gamecore/ui/text.h"

namespace EventType {
inline WindowEventOf<GoodsModel> OPEN_CLOSE_CHAT_LABA_VIEW{"OPEN_CLOSE_CHAT_LABA_VIEW"};
inline WindowEvent OPEN_CLOSE_CHAT_VIEW{"OPEN_CLOSE_CHAT_VIEW"};

/// Another feature has a line for the system channel.
inline Event<const Markup&> ADD_SYSTEM_MESSAGE{"ADD_SYSTEM_MESSAGE"};
}  // namespace EventType
