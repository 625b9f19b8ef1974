// The events of the teleport stone.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_TRANSFER_STONE_VIEW{"OPEN_CLOSE_TRANSFER_STONE_VIEW"};
}  // namespace EventType
