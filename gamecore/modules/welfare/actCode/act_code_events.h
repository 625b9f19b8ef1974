// The events of gift codes.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_ACTCODE_VIEW{"OPEN_CLOSE_ACTCODE_VIEW"};
inline Event<const std::string&> REQUEST_WELFARE_ACTIVATE_CODE{"REQUEST_WELFARE_ACTIVATE_CODE"};
}  // namespace EventType
