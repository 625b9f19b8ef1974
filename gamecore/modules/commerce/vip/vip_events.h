// The events of VIP levels.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_VIP_IOS_SHOWDESC_VIEW{"OPEN_CLOSE_VIP_IOS_SHOWDESC_VIEW"};
inline WindowEvent OPEN_CLOSE_VIP_TEQUAN_VIEW{"OPEN_CLOSE_VIP_TEQUAN_VIEW"};
inline WindowEvent OPEN_CLOSE_VIP_VIEW{"OPEN_CLOSE_VIP_VIEW"};
inline WindowEvent OPEN_SUPER_VIP_VIEW{"OPEN_SUPER_VIP_VIEW"};
inline WindowEvent OPEN_CLOSE_VIP_KEFU_VIEW{"OPEN_CLOSE_VIP_KEFU_VIEW"};  // the personal customer service
inline Event<> CHANGE_VIP_RECHARGE_INFO{"CHANGE_VIP_RECHARGE_INFO"};  // DataGlobal.total_charge has changed

inline Event<> REQUEST_SUPER_VIP_INFO{"REQUEST_SUPER_VIP_INFO"};
inline Event<> GET_SUPER_VIP_INFO{"GET_SUPER_VIP_INFO"};  // the answer has reached every store

// Two earlier VIP windows, both dormant.
inline WindowEvent OPEN_CLOSE_VIP_LEVELS_VIEW{"OPEN_CLOSE_VIP_LEVELS_VIEW"};
inline WindowEvent OPEN_CLOSE_VIP_IOS_VIEW{"OPEN_CLOSE_VIP_IOS_VIEW"};
}  // namespace EventType
