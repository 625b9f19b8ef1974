// The events of the companion.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
/// Sends the companion on duty to rest.
inline Event<> REQUEST_ZHANSHEN_REST{"REQUEST_ZHANSHEN_REST"};
// The open window turns to one of its two pages.
inline WindowEvent OPEN_CLOSE_ZHANSHEN_LEVELUP_VIEW{"OPEN_CLOSE_ZHANSHEN_LEVELUP_VIEW"};
inline WindowEvent OPEN_CLOSE_ZHANSHEN_SHOW_VIEW{"OPEN_CLOSE_ZHANSHEN_SHOW_VIEW"};
/// `type` is the id of the companion to select.
inline WindowEvent OPEN_CLOSE_ZHANSHEN_VIEW{"OPEN_CLOSE_ZHANSHEN_VIEW"};
}  // namespace EventType
