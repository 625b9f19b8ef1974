// The events of world red packets.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_REDLUCKYMONEY_VIEW{"OPEN_CLOSE_REDLUCKYMONEY_VIEW"};
/// type: the rank whose reward is described; any other than 1 to 10 stands for the floor reward.
inline WindowEvent OPEN_CLOSE_REDLUCKYMONEY_REWARDDESC_VIEW{"OPEN_CLOSE_REDLUCKYMONEY_REWARDDESC_VIEW"};
}  // namespace EventType
