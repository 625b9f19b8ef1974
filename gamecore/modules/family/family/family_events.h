// The events of families.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_FAMILY_MAP_ENTER_VIEW{"OPEN_CLOSE_FAMILY_MAP_ENTER_VIEW"};
inline WindowEvent OPEN_CLOSE_FAMILY_SACRIFICE_VIEW{"OPEN_CLOSE_FAMILY_SACRIFICE_VIEW"};
inline WindowEvent OPEN_CLOSE_FAMILY_SHOP_VIEW{"OPEN_CLOSE_FAMILY_SHOP_VIEW"};
inline WindowEvent OPEN_CLOSE_FAMILY_TANKE_VIEW{"OPEN_CLOSE_FAMILY_TANKE_VIEW"};
inline WindowEvent OPEN_CLOSE_FAMILY_TUIJIAN_VIEW{"OPEN_CLOSE_FAMILY_TUIJIAN_VIEW"};
inline WindowEvent OPEN_CLOSE_FAMILY_VIEW{"OPEN_CLOSE_FAMILY_VIEW"};
inline WindowEvent OPEN_JINDI_TEAM_VIEW{"OPEN_JINDI_TEAM_VIEW"};
inline Event<double> YAOQING_JOIN_FAMILY{"YAOQING_JOIN_FAMILY"};  // invites the player with this role id
}  // namespace EventType
