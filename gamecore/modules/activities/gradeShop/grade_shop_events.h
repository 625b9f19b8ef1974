// The events of the gift packs for rebirth grades.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_GRADE_SHOP_VIEW{"OPEN_CLOSE_GRADE_SHOP_VIEW"};  // a page of the recharge window
}  // namespace EventType
