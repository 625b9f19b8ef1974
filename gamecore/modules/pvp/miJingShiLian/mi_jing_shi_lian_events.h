// The events of races and the last-survivor battle.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_COUNT_DOWN_TIME{"OPEN_CLOSE_COUNT_DOWN_TIME"};
inline WindowEvent OPEN_CLOSE_DOMINATE_WORLD_ENTER_VIEW{"OPEN_CLOSE_DOMINATE_WORLD_ENTER_VIEW"};
inline WindowEvent OPEN_CLOSE_MI_JING_SHI_LIAN_RANK_VIEW{"OPEN_CLOSE_MI_JING_SHI_LIAN_RANK_VIEW"};
inline WindowEvent OPEN_CLOSE_MI_JING_SHI_LIAN_VIEW{"OPEN_CLOSE_MI_JING_SHI_LIAN_VIEW"};
inline WindowEvent OPEN_CLOSE_SEE_MI_JING_SHI_LIAN_RANK_VIEW{"OPEN_CLOSE_SEE_MI_JING_SHI_LIAN_RANK_VIEW"};
}  // namespace EventType
