// The events of the month cards: their two pages, which the recharge window hosts.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_ZHIZUN_YUEKA_VIEW{"OPEN_CLOSE_ZHIZUN_YUEKA_VIEW"};
inline WindowEvent OPEN_CLOSE_YUANBAO_YUEKA_VIEW{"OPEN_CLOSE_YUANBAO_YUEKA_VIEW"};
}  // namespace EventType
