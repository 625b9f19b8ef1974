// The events of the idle stages.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent GO_TO_GUA_JI{"GO_TO_GUA_JI"};  // a link leads there
inline Event<> STOP_AUTO_FB{"STOP_AUTO_FB"};      // the bag is full: no further stage is begun automatically
inline Event<> CHALLENGE_STAGE_BOSS{"CHALLENGE_STAGE_BOSS"};        // as a touch of its button does
inline Event<> DROPS_PICK_EFF_PLAY_END{"DROPS_PICK_EFF_PLAY_END"};  // the drops have flown to the player
inline WindowEvent OPEN_CLOSE_GUANQIA_RANK_VIEW{"OPEN_CLOSE_GUANQIA_RANK_VIEW"};  // progress and ranking
/// The receptionist's dialog. type: 1 entering the stages, 2 leaving them.
inline WindowEvent OPEN_CLOSE_GUAJI_NPC_DIALOG_VIEW{"OPEN_CLOSE_GUAJI_NPC_DIALOG_VIEW"};
inline WindowEvent OPEN_CLOSE_CHECKPOINT_TIP_VIEW{"OPEN_CLOSE_CHECKPOINT_TIP_VIEW"};  // too weak for the boss
inline WindowEvent OPEN_CLOSE_GUAJI_OFFLINE_REWARD_VIEW{"OPEN_CLOSE_GUAJI_OFFLINE_REWARD_VIEW"};
}  // namespace EventType
