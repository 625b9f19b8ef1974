// The events of the city siege and its castellan.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_BAO_MING_LIE_BIAO_VIEW{"OPEN_CLOSE_BAO_MING_LIE_BIAO_VIEW"};
inline WindowEvent OPEN_CLOSE_CASTELLAN_VIEW{"OPEN_CLOSE_CASTELLAN_VIEW"};
inline WindowEvent OPEN_CLOSE_SIGN_UP_VIEW{"OPEN_CLOSE_SIGN_UP_VIEW"};
inline WindowEvent OPEN_CLOSE_ZHAO_SHU_VIEW{"OPEN_CLOSE_ZHAO_SHU_VIEW"};
}  // namespace EventType
