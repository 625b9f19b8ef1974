// The events of the cross-server boss instance.
#pragma once
#include "gamecore/manager/dispatcher.h"

// Names the events by which the tomb's windows open and close and monster counts travel. The
// counts go by reference, so declaring their message is enough here; listeners that read it need
// its definition.
struct m_map_monster_statistic_toc;

namespace EventType {
inline Event<const m_map_monster_statistic_toc&> MAP_MONSTER_STATISTIC{"MAP_MONSTER_STATISTIC"};
inline WindowEvent OPEN_CLOSE_CS_ONE_VS_ONE_INFO_VIEW{"OPEN_CLOSE_CS_ONE_VS_ONE_INFO_VIEW"};
inline WindowEvent OPEN_CLOSE_CS_SERVER_INFO_VIEW{"OPEN_CLOSE_CS_SERVER_INFO_VIEW"};
inline WindowEvent OPEN_CLOSE_KFESCORT_INFO_VIEW{"OPEN_CLOSE_KFESCORT_INFO_VIEW"};
inline WindowEvent OPEN_CLOSE_KUA_FU_VIEW{"OPEN_CLOSE_KUA_FU_VIEW"};
}  // namespace EventType
