// The events of official rank and seals.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_GUANWEI_VIEW{"OPEN_CLOSE_GUANWEI_VIEW"};
// Dormant.
inline WindowEvent OPEN_CLOSE_GUANYIN_DETAIL_VIEW{"OPEN_CLOSE_GUANYIN_DETAIL_VIEW"};
inline WindowEvent OPEN_CLOSE_GUANWEI_EXCHANGE_VIEW{"OPEN_CLOSE_GUANWEI_EXCHANGE_VIEW"};
}  // namespace EventType
