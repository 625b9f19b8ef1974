// The events of races and the last-survivor battle.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_DOMINATE_WORLD_ENTER_VIEW{"OPEN_CLOSE_DOMINATE_WORLD_ENTER_VIEW"};
inline WindowEvent OPEN_CLOSE_MI_JING_SHI_LIAN_RANK_VIEW{"OPEN_CLOSE_MI_JING_SHI_LIAN_RANK_VIEW"};
inline WindowEvent OPEN_CLOSE_MI_JING_SHI_LIAN_VIEW{
    "OPEN_CLOSE_MI_JING_SHI_LIAN_VIEW"};  // type 2: the honour battle
inline WindowEvent OPEN_CLOSE_SEE_MI_JING_SHI_LIAN_RANK_VIEW{"OPEN_CLOSE_SEE_MI_JING_SHI_LIAN_RANK_VIEW"};
/// The banner that counts down to the start of a battle; type: that server time, 0 in two minutes.
inline WindowEvent OPEN_CLOSE_COUNT_DOWN_TIME{"OPEN_CLOSE_COUNT_DOWN_TIME"};

// MiJingShiLianModel holds a new record.
inline Event<> UPDATE_RANK_INFO{"UPDATE_RANK_INFO"};
inline Event<> RANK_SCORE_TOC_EVENT{"RANK_SCORE_TOC_EVENT"};
inline Event<> RANK_INFO_2_TOC_EVENT{"RANK_INFO_2_TOC_EVENT"};
inline Event<> RECV_RACE_START_TOC{"RECV_RACE_START_TOC"};
inline Event<> M_WAR_TERMINATOR_INFO_TOC{"M_WAR_TERMINATOR_INFO_TOC"};
}  // namespace EventType
