// The events of the boss hall.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
/// index: 1 beatable, 2 field, 3 personal, 4 mutant, 5 to 7 secret realms, 8 ancient, 9 shared
inline WindowEvent OPEN_CLOSE_BOSSFB_VIEW{"OPEN_CLOSE_BOSSFB_VIEW"};
/// type: 0 field bosses, 1 ancient bosses, 4 to 6 the secret realms
inline WindowEvent OPEN_CLOSE_BOSS_NOTICE_SETTING_VIEW{"OPEN_CLOSE_BOSS_NOTICE_SETTING_VIEW"};
inline WindowEvent OPEN_CLOSE_NEWER_GUIDE_VIEW{"OPEN_CLOSE_NEWER_GUIDE_VIEW"};

// The gold bosses, which are dormant.
inline Event<> REQUEST_DABAO_FB_INFO{"REQUEST_DABAO_FB_INFO"};
inline Event<> UPDATE_GOLDBOSS_STATE{"UPDATE_GOLDBOSS_STATE"};  // BossFBModel::getGoldBoss() has changed

// Dormant pages of the size of a tab. The hall has no tab for them.
inline WindowEvent OPEN_CLOSE_BOSS_INFO_PAGE{"OPEN_CLOSE_BOSS_INFO_PAGE"};
inline WindowEvent OPEN_CLOSE_BOSS_SCORE_PAGE{"OPEN_CLOSE_BOSS_SCORE_PAGE"};
inline WindowEvent OPEN_CLOSE_PREROGATIVE_BOSS_PAGE{"OPEN_CLOSE_PREROGATIVE_BOSS_PAGE"};
inline WindowEvent OPEN_CLOSE_SHEN_ZHUANG_BOSS_PAGE{"OPEN_CLOSE_SHEN_ZHUANG_BOSS_PAGE"};  // index 7: type 6
inline WindowEvent OPEN_CLOSE_GRADE_BOSS_PAGE{"OPEN_CLOSE_GRADE_BOSS_PAGE"};
inline WindowEvent OPEN_CLOSE_TEAM_BOSS_PAGE{"OPEN_CLOSE_TEAM_BOSS_PAGE"};
inline WindowEvent OPEN_CLOSE_BOSS_INFO_SUB_VIEW{"OPEN_CLOSE_BOSS_INFO_SUB_VIEW"};  // type: the monster
}  // namespace EventType
