// The events of the gifts of a new server.
#pragma once
#include "gamecore/manager/dispatcher.h"
#include "gamecore/proto/open_server.h"

namespace EventType {
/// A page of the reward hall.
inline WindowEvent OPEN_CLOSE_7_DAY_LOGIN_VIEW{"OPEN_CLOSE_7_DAY_LOGIN_VIEW"};

// All that follow are dormant.
inline WindowEvent OPEN_CLOSE_SERVER_Gift_VIEW{"OPEN_CLOSE_SERVER_Gift_VIEW"};
inline WindowEvent OPEN_CLOSE_QUAN_MIN_FU_LI_VIEW{"OPEN_CLOSE_QUAN_MIN_FU_LI_VIEW"};

// Rank races. index: the race's page, 5 to 13.
inline WindowEvent OPEN_CLOSE_CHONG_JI_DA_REN_VIEW{"OPEN_CLOSE_CHONG_JI_DA_REN_VIEW"};
inline WindowEventOf<std::vector<p_act_rank>> OPEN_CLOSE_CUR_RANK_VIEW{"OPEN_CLOSE_CUR_RANK_VIEW"};
inline WindowEvent OPEN_CLOSE_ZHU_LU_XIN_FU_VIEW{"OPEN_CLOSE_ZHU_LU_XIN_FU_VIEW"};

// The artifact gift. The skill preview's type: 2 the mastered form.
inline WindowEvent OPEN_CLOSE_SHENG_QI_JIANG_LING_VIEW{"OPEN_CLOSE_SHENG_QI_JIANG_LING_VIEW"};
inline WindowEvent OPEN_CLOSE_SHENG_QI_TIPS_VIEW{"OPEN_CLOSE_SHENG_QI_TIPS_VIEW"};
inline WindowEvent OPEN_CLOSE_SKILL_SHOW_VIEW{"OPEN_CLOSE_SKILL_SHOW_VIEW"};

// The castellan's suits. type: 1 on a merged server; index: the suit's class.
inline WindowEvent OPEN_CLOSE_WANG_CHENG_VIEW{"OPEN_CLOSE_WANG_CHENG_VIEW"};
inline WindowEvent OPEN_CLOSE_TAO_ZHUANG_VIEW{"OPEN_CLOSE_TAO_ZHUANG_VIEW"};

// Earnings while away.
inline WindowEvent OPEN_CLOSE_OFFLINE_REWARD_VIEW{"OPEN_CLOSE_OFFLINE_REWARD_VIEW"};
inline WindowEvent OPEN_CLOSE_OFFLINE_EXP_VIEW{"OPEN_CLOSE_OFFLINE_EXP_VIEW"};
inline WindowEvent OPEN_GUAJI_24_VIEW{"OPEN_GUAJI_24_VIEW"};
}  // namespace EventType
