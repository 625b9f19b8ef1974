// The events of item synthesis.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_COMPOSE_VIEW{"OPEN_CLOSE_COMPOSE_VIEW"};  // index: the tab
inline Event<> SUCCESS_COMPOSE_HANDLER{"SUCCESS_COMPOSE_HANDLER"};
}  // namespace EventType
