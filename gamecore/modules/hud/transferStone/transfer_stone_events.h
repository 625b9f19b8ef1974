// The events of the teleport stone.
#pragma once
#include "gamecore/manager/dispatcher.h"
#include "gamecore/stores/goods_model.h"

namespace EventType {
inline WindowEventOf<GoodsModel> OPEN_CLOSE_TRANSFER_STONE_VIEW{"OPEN_CLOSE_TRANSFER_STONE_VIEW"};
}  // namespace EventType
