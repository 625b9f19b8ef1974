// The events of the bag.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_EQUIP_MAINTAIN_VIEW{"OPEN_CLOSE_EQUIP_MAINTAIN_VIEW"};
inline WindowEvent OPEN_CLOSE_GOODS_BATCH_USE_VIEW{"OPEN_CLOSE_GOODS_BATCH_USE_VIEW"};
inline WindowEvent OPEN_CLOSE_NEIGONGYUVIEW{"OPEN_CLOSE_NEIGONGYUVIEW"};
inline WindowEvent OPEN_CLOSE_SPLIT_ITEMS_VIEW{"OPEN_CLOSE_SPLIT_ITEMS_VIEW"};
}  // namespace EventType
