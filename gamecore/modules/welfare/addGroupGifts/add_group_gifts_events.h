// The events of the group-join gift.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_ADD_GROUP_GIFTS_OTHER_VIEW{"OPEN_CLOSE_ADD_GROUP_GIFTS_OTHER_VIEW"};
inline WindowEvent OPEN_CLOSE_ADD_GROUP_GIFTS_VIEW{"OPEN_CLOSE_ADD_GROUP_GIFTS_VIEW"};
}  // namespace EventType
