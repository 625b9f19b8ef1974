// The events of god stones.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_GOD_STONE_VIEW{"OPEN_CLOSE_GOD_STONE_VIEW"};
inline WindowEvent OPEN_CLOSE_GOODS_EXCHANGE_STONE_VIEW{"OPEN_CLOSE_GOODS_EXCHANGE_STONE_VIEW"};
}  // namespace EventType
