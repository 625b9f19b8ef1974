// The events of VIP levels.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_VIP_IOS_SHOWDESC_VIEW{"OPEN_CLOSE_VIP_IOS_SHOWDESC_VIEW"};
inline WindowEvent OPEN_CLOSE_VIP_TEQUAN_VIEW{"OPEN_CLOSE_VIP_TEQUAN_VIEW"};
inline WindowEvent OPEN_CLOSE_VIP_VIEW{"OPEN_CLOSE_VIP_VIEW"};
inline WindowEvent OPEN_SUPER_VIP_VIEW{"OPEN_SUPER_VIP_VIEW"};
}  // namespace EventType
