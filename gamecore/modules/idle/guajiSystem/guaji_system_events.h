// The events of the idle stages.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline Event<> STOP_AUTO_FB{"STOP_AUTO_FB"};  // the bag is full: no further stage is begun automatically
inline WindowEvent OPEN_CLOSE_GUANQIA_RANK_VIEW{"OPEN_CLOSE_GUANQIA_RANK_VIEW"};  // progress and ranking
/// The receptionist's dialog. type: 1 entering the stages, 2 leaving them.
inline WindowEvent OPEN_CLOSE_GUAJI_NPC_DIALOG_VIEW{"OPEN_CLOSE_GUAJI_NPC_DIALOG_VIEW"};
}  // namespace EventType
