// The events of the gifts of a new server.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
/// A page of the reward hall.
inline WindowEvent OPEN_CLOSE_7_DAY_LOGIN_VIEW{"OPEN_CLOSE_7_DAY_LOGIN_VIEW"};
inline WindowEvent OPEN_CLOSE_CUR_RANK_VIEW{"OPEN_CLOSE_CUR_RANK_VIEW"};
inline WindowEvent OPEN_CLOSE_OFFLINE_REWARD_VIEW{"OPEN_CLOSE_OFFLINE_REWARD_VIEW"};
inline WindowEvent OPEN_CLOSE_SERVER_Gift_VIEW{"OPEN_CLOSE_SERVER_Gift_VIEW"};
inline WindowEvent OPEN_CLOSE_SHENG_QI_TIPS_VIEW{"OPEN_CLOSE_SHENG_QI_TIPS_VIEW"};
inline WindowEvent OPEN_CLOSE_TAO_ZHUANG_VIEW{"OPEN_CLOSE_TAO_ZHUANG_VIEW"};
inline WindowEvent OPEN_GUAJI_24_VIEW{"OPEN_GUAJI_24_VIEW"};
}  // namespace EventType
