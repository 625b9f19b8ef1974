// The events of the instance windows.
#pragma once
#include <vector>

#include "gamecore/manager/dispatcher.h"

struct m_copy_enter_toc;
struct p_map_boss_info;

/// What the reward dialog is for.
struct DungeonReward {
  int mapId = 0;
  bool isSweep = false;
};

/// Experience that flies to its bar.
struct ExpGainEffect {
  int type = 1;
  double num = 0;
  bool isbag = false;  // from a recycle
};

namespace EventType {
inline Event<const ExpGainEffect&> EXP_ADD_ANI_EFF{"EXP_ADD_ANI_EFF"};

// DungeonModel has changed.
inline Event<> UPDATE_COPY_REMAIN_NUM{"UPDATE_COPY_REMAIN_NUM"};    // the entries of one map or of all
inline Event<> UPDATE_DAILY_FUBEN_TIME{"UPDATE_DAILY_FUBEN_TIME"};  // those of one map
/// Entries, cooldowns or the month card have changed, or an instance was left: the boss hall counts again.
inline Event<> UPDATE_BOSS_HALL_TIP_NUM{"UPDATE_BOSS_HALL_TIP_NUM"};

// The replies of instances, for the features that run in them.
inline Event<const m_copy_enter_toc&> FAMILY_COPY_ENTERED{"FAMILY_COPY_ENTERED"};
inline Event<int> COPY_MONSTER_KILLED{"COPY_MONSTER_KILLED"};  // its type
inline Event<> GUARD_DUNGEON_SWEPT{"GUARD_DUNGEON_SWEPT"};     // nothing is left to claim there
inline Event<> SUCCESS_SWEEP_REWARD{"SUCCESS_SWEEP_REWARD"};
inline Event<int> REWARD_GET_ONESELF_VIEW{"REWARD_GET_ONESELF_VIEW"};  // claimed; the kind of instance
inline Event<> RECV_M_COPY_FINISH_TOC_EXT{"RECV_M_COPY_FINISH_TOC_EXT"};
inline Event<int> ON_COPY_QUIT_TOC{"ON_COPY_QUIT_TOC"};              // the map that was left
inline Event<const m_copy_enter_toc&> COPY_ENTERED{"COPY_ENTERED"};  // any other kind of instance

// The bosses of the farming maps, as the server lists them.
inline Event<const std::vector<p_map_boss_info>&> M_DABAO_FB_BOSS_TOC{"M_DABAO_FB_BOSS_TOC"};
inline Event<const p_map_boss_info&> M_DABAO_FB_BOSS_UPDATE_TOC{"M_DABAO_FB_BOSS_UPDATE_TOC"};
/// The state of the lower edge of the main screen; only 2 leaves room for the strip of the field bosses.
inline Event<int> UPDATE_MAINUI_BOTTOM_ICON{"UPDATE_MAINUI_BOTTOM_ICON"};

inline WindowEvent OPEN_CLOSE_ANQUANGUAJI_FB_VIEW{"OPEN_CLOSE_ANQUANGUAJI_FB_VIEW"};
inline WindowEvent OPEN_CLOSE_CROSS_DUBAO_VIEW{"OPEN_CLOSE_CROSS_DUBAO_VIEW"};
inline WindowEventOf<DungeonReward> OPEN_CLOSE_DUNGEON_REWARD_VIEW{"OPEN_CLOSE_DUNGEON_REWARD_VIEW"};
inline WindowEvent OPEN_CLOSE_EVERYDAY_FB_MSG_VIEW{"OPEN_CLOSE_EVERYDAY_FB_MSG_VIEW"};
inline WindowEvent OPEN_CLOSE_EVERYDAY_FB_VIEW{"OPEN_CLOSE_EVERYDAY_FB_VIEW"};
inline WindowEvent OPEN_CLOSE_JINJIE_BOSS_VIEW{"OPEN_CLOSE_JINJIE_BOSS_VIEW"};
inline WindowEvent OPEN_CLOSE_JIPINGZUOJIFB_VIEW{"OPEN_CLOSE_JIPINGZUOJIFB_VIEW"};
inline WindowEvent OPEN_CLOSE_JIPINGZUOJITIPS_VIEW{"OPEN_CLOSE_JIPINGZUOJITIPS_VIEW"};
inline WindowEvent OPEN_CLOSE_NEWPLAYER_DABAO_FB_VIEW{"OPEN_CLOSE_NEWPLAYER_DABAO_FB_VIEW"};
inline WindowEvent OPEN_CLOSE_ONESELF_FB_MSG_VIEW{"OPEN_CLOSE_ONESELF_FB_MSG_VIEW"};
inline WindowEvent OPEN_CLOSE_SHENDIAN_FB_VIEW{"OPEN_CLOSE_SHENDIAN_FB_VIEW"};
inline WindowEvent OPEN_CLOSE_VIP_DABAO_FB_VIEW{"OPEN_CLOSE_VIP_DABAO_FB_VIEW"};
inline WindowEvent OPEN_CLOSE_XUKONGHAIYU_FB_VIEW{"OPEN_CLOSE_XUKONGHAIYU_FB_VIEW"};
inline WindowEvent OPEN_CLOSE_YUEKADABAO_VIEW{"OPEN_CLOSE_YUEKADABAO_VIEW"};
inline WindowEvent OPEN_CLOSE_ZHUAN_SHENG_FB_VIEW{"OPEN_CLOSE_ZHUAN_SHENG_FB_VIEW"};
}  // namespace EventType
