// The events of runes.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
// Being inline, each event is one object for the whole program, so senders and listeners in
// different source files share it.
inline WindowEvent OPEN_CLOSE_FUWEN_ATTR_VIEW{"OPEN_CLOSE_FUWEN_ATTR_VIEW"};
inline WindowEvent OPEN_CLOSE_FUWEN_EXCHANGE_VIEW{"OPEN_CLOSE_FUWEN_EXCHANGE_VIEW"};
inline WindowEvent OPEN_CLOSE_FUWEN_MORE_VIEW{"OPEN_CLOSE_FUWEN_MORE_VIEW"};
inline WindowEvent OPEN_CLOSE_FUWEN_SKILL_VIEW{"OPEN_CLOSE_FUWEN_SKILL_VIEW"};
inline WindowEvent OPEN_CLOSE_FUWEN_VIEW{"OPEN_CLOSE_FUWEN_VIEW"};
}  // namespace EventType
