// The events of recharge rebates and packs.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
// Each event opens or closes one window of the recharge rewards; RechargePacksController registers
// the windows under them and dispatches them when records and claims arrive.
inline WindowEvent OPEN_CLOSE_BAFUBIBEI_VIEW{"OPEN_CLOSE_BAFUBIBEI_VIEW"};
inline WindowEvent OPEN_CLOSE_DAILY_FIRST_RECHARGE_VIEW{"OPEN_CLOSE_DAILY_FIRST_RECHARGE_VIEW"};
inline WindowEvent OPEN_CLOSE_DAILY_RECHARGE_VIEW{"OPEN_CLOSE_DAILY_RECHARGE_VIEW"};
inline WindowEvent OPEN_CLOSE_FIRST_RECHARGE_VIEW{"OPEN_CLOSE_FIRST_RECHARGE_VIEW"};
inline WindowEvent OPEN_CLOSE_SECOND_RECHARGE_VIEW{"OPEN_CLOSE_SECOND_RECHARGE_VIEW"};
}  // namespace EventType
