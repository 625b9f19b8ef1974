// The events of the phone-verification reward.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_COLLECTION_INFO_VIEW{"OPEN_CLOSE_COLLECTION_INFO_VIEW"};
}  // namespace EventType
