// The events of scores and their exchange.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_EXCHANGE_VIEW{"OPEN_CLOSE_EXCHANGE_VIEW"};
inline WindowEvent OPEN_CLOSE_GOODS_EXCHANGE_VIEW{"OPEN_CLOSE_GOODS_EXCHANGE_VIEW"};
}  // namespace EventType
