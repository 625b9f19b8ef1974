// The events of cross-server battles.
#pragma once
#include <string>

#include "gamecore/manager/dispatcher.h"
#include "gamecore/proto/provisional/pvp.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_CROSS_SERVER_THREE_VS_THREE_VIEW{"OPEN_CLOSE_CROSS_SERVER_THREE_VS_THREE_VIEW"};
inline WindowEvent OPEN_CLOSE_BATTLE_TEAM_LIST_VIEW{"OPEN_CLOSE_BATTLE_TEAM_LIST_VIEW"};
inline WindowEvent OPEN_CLOSE_INVITE_LIST_VIEW{"OPEN_CLOSE_INVITE_LIST_VIEW"};
inline WindowEventOf<m_cross_4v4_game_end_toc> OPEN_CLOSE_CS_CSTVTFINISH_VIEW{
    "OPEN_CLOSE_CS_CSTVTFINISH_VIEW"};
inline WindowEventOf<std::string> OPEN_CLOSE_GIRL_TIPS_VIEW{"OPEN_CLOSE_GIRL_TIPS_VIEW"};  // a hint bubble
/// Opening sets out for the chest map; closing takes its panel away.
inline WindowEvent OPEN_CLOSE_CS_BATTLE_CHEST_VIEW{"OPEN_CLOSE_CS_BATTLE_CHEST_VIEW"};
// Windows that this client does not have.
inline WindowEvent OPEN_CLOSE_BOSS_REBORN_VIEW{"OPEN_CLOSE_BOSS_REBORN_VIEW"};
inline WindowEvent OPEN_CLOSE_EXCHANGE_SHOP_VIEW{"OPEN_CLOSE_EXCHANGE_SHOP_VIEW"};
inline WindowEvent OPEN_CLOSE_QUANMINGKUAFU_VIEW{"OPEN_CLOSE_QUANMINGKUAFU_VIEW"};  // type 1: at its rewards

// Three against three. CrossServerModel holds what the server has granted.
inline Event<> M_CROSS_4V4_TEAM_INFO_TOC{"M_CROSS_4V4_TEAM_INFO_TOC"};
inline Event<> M_CROSS_4V4_TEAM_CREATE_TOC{"M_CROSS_4V4_TEAM_CREATE_TOC"};
inline Event<> M_CROSS_4V4_TEAM_JOIN_TOC{"M_CROSS_4V4_TEAM_JOIN_TOC"};
inline Event<> M_CROSS_4V4_TEAM_LEAVE_TOC{"M_CROSS_4V4_TEAM_LEAVE_TOC"};
inline Event<> M_CROSS_4V4_TEAM_KICK_TOC{"M_CROSS_4V4_TEAM_KICK_TOC"};
inline Event<int> M_CROSS_4V4_TEAM_READY_TOC{
    "M_CROSS_4V4_TEAM_READY_TOC"};  // when the battlefield is entered
inline Event<> M_CROSS_4V4_TEAM_CANCEL_TOC{"M_CROSS_4V4_TEAM_CANCEL_TOC"};
inline Event<> M_CROSS_4V4_GAME_MISS_TOC{"M_CROSS_4V4_GAME_MISS_TOC"};  // no opponent was found
inline Event<> M_CROSS_4V4_MAP_INFO_TOC{"M_CROSS_4V4_MAP_INFO_TOC"};
inline Event<> UPDATE_CROSS_MAPNUM_EVENT{"UPDATE_CROSS_MAPNUM_EVENT"};  // somebody has left the arena

// The chest map.
inline Event<> M_CROSS_COLLECT_INFO_TOC{"M_CROSS_COLLECT_INFO_TOC"};
inline Event<const m_cross_collect_num_toc&> M_CROSS_COLLECT_NUM_TOC{"M_CROSS_COLLECT_NUM_TOC"};

// One against one; the records are in CrossServerModel::contest.
inline Event<> M_CROSS_1V1_RANK_TOC{"M_CROSS_1V1_RANK_TOC"};
inline Event<> M_CROSS_1V1_RANK_PROMOTE_TOC{"M_CROSS_1V1_RANK_PROMOTE_TOC"};
inline Event<> M_CROSS_1V1_NOTIFY_TOC{"M_CROSS_1V1_NOTIFY_TOC"};
inline Event<> M_CROSS_1V1_PK_INFO_TOC{"M_CROSS_1V1_PK_INFO_TOC"};
inline Event<> M_CROSS_1V1_RESULT_TOC{"M_CROSS_1V1_RESULT_TOC"};
inline Event<> M_CROSS_1V1_REWARD_INFO_TOC{"M_CROSS_1V1_REWARD_INFO_TOC"};
inline Event<> M_CROSS_1V1_STATE_TOC{"M_CROSS_1V1_STATE_TOC"};
inline Event<> M_CROSS_1V1_PROMOTE_LOSE_TOC{"M_CROSS_1V1_PROMOTE_LOSE_TOC"};
}  // namespace EventType
