// The events of the cross-server island.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
// Being inline, each event is one object for all source files.
inline WindowEvent OPEN_CLOSE_CHUANFU_VIEW{"OPEN_CLOSE_CHUANFU_VIEW"};
inline WindowEvent OPEN_CLOSE_CROSS_EXPEDITION_VIEW{"OPEN_CLOSE_CROSS_EXPEDITION_VIEW"};
// Opens the dialog at the temples' entrance.
inline WindowEvent OPEN_CLOSE_LINGSHOUSHENGDIAN_VIEW{"OPEN_CLOSE_LINGSHOUSHENGDIAN_VIEW"};
// The demon hunt's dialog; refused while there is no hunt to show.
inline WindowEvent OPEN_CLOSE_YUANYANGDAO_FUMO_VIEW{"OPEN_CLOSE_YUANYANGDAO_FUMO_VIEW"};
inline WindowEvent OPEN_CLOSE_YUANYANG_TUZHU_VIEW{"OPEN_CLOSE_YUANYANG_TUZHU_VIEW"};
}  // namespace EventType
