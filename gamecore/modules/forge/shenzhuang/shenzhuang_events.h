// The events of myth equipment.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_SHENZHUANG_DIVIDE{"OPEN_CLOSE_SHENZHUANG_DIVIDE"};
/// A myth item has come into the bag or left it.
inline Event<> SHENZHUANG_BAG_EQUIP_CHANGE{"SHENZHUANG_BAG_EQUIP_CHANGE"};
}  // namespace EventType
