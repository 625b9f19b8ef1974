// The events of world red packets.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_REDLUCKYMONEY_REWARDDESC_VIEW{"OPEN_CLOSE_REDLUCKYMONEY_REWARDDESC_VIEW"};
inline WindowEvent OPEN_CLOSE_REDLUCKYMONEY_VIEW{"OPEN_CLOSE_REDLUCKYMONEY_VIEW"};
}  // namespace EventType
