// The events of the shops.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_GOODS_BUY_VIEW{"OPEN_CLOSE_GOODS_BUY_VIEW"};
inline WindowEvent OPEN_CLOSE_GOODS_BUY_VIEW2{"OPEN_CLOSE_GOODS_BUY_VIEW2"};
inline WindowEvent OPEN_CLOSE_ROLE_SHOP_VIEW{"OPEN_CLOSE_ROLE_SHOP_VIEW"};
}  // namespace EventType
