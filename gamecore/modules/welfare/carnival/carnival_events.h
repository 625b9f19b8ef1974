// The events of the carnival.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_CARNIVAL_VIEW{"OPEN_CLOSE_CARNIVAL_VIEW"};
inline Event<> CLEAR_DOUBLE_RECHARGE_INFO{"CLEAR_DOUBLE_RECHARGE_INFO"};
}  // namespace EventType

namespace CarnivalController {
/// Asks which recharges are still doubled; outside the carnival none is.
void checkDoubleInfo();
}  // namespace CarnivalController
