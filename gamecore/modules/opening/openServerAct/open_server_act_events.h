// The events of the events of a new server.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_DOMINATE_VIEW{"OPEN_CLOSE_DOMINATE_VIEW"};
inline WindowEvent OPEN_CLOSE_OPENSERVER_REWARD_TIPS{"OPEN_CLOSE_OPENSERVER_REWARD_TIPS"};
inline WindowEvent OPEN_CLOSE_OPEN_CONSUME_GIFT_VIEW{"OPEN_CLOSE_OPEN_CONSUME_GIFT_VIEW"};
inline WindowEvent OPEN_CLOSE_OPEN_SERVER_ACT_VIEW{"OPEN_CLOSE_OPEN_SERVER_ACT_VIEW"};
inline WindowEvent OPEN_CLOSE_REBATE_ACT_VIEW{"OPEN_CLOSE_REBATE_ACT_VIEW"};
inline WindowEvent OPEN_CLOSE_RECHARGE_TIPS{"OPEN_CLOSE_RECHARGE_TIPS"};
}  // namespace EventType
