// The events of the team bosses and of the roll for a drop.
#pragma once
#include "gamecore/manager/dispatcher.h"
#include "gamecore/proto/team_boss.h"

/// The `type` of m_team_boss_info_toc.
namespace TeamBossInfo {
enum : int { ownTeam = 1, teamList, memberChanged, memberLeft, entries, memberJoined };
}
/// The `op_type` of m_team_boss_op_tos.
namespace TeamBossOp {
enum : int { ready = 1, unready, leave, start, seek = 7 };
}

namespace EventType {
inline Event<int> REQUEST_TEAM_BOSS_INFO{
    "REQUEST_TEAM_BOSS_INFO"};  // the teams of an instance; 0: the entries
inline Event<const m_team_boss_create_tos&> REQUEST_TEAM_BOSS_CREATE{"REQUEST_TEAM_BOSS_CREATE"};
inline Event<const m_team_boss_join_tos&> REQUEST_TEAM_BOSS_JOIN{"REQUEST_TEAM_BOSS_JOIN"};
inline Event<const m_team_boss_kick_tos&> REQUEST_TEAM_BOSS_KICK{"REQUEST_TEAM_BOSS_KICK"};
inline Event<const m_team_boss_op_tos&> REQUEST_TEAM_BOSS_OP{"REQUEST_TEAM_BOSS_OP"};

inline Event<> TEAM_BOSS_FB_TIMES{"TEAM_BOSS_FB_TIMES"};  // TeamBossModel has new entries
inline Event<int> OPEN_TEAM_BOSS_SUB_VIEW{
    "OPEN_TEAM_BOSS_SUB_VIEW"};  // the player is in a team of this instance
/// A team, a list of teams or a member. A password says only whether there is one.
inline Event<const m_team_boss_info_toc&> TEAM_BOSS_TEAMS{"TEAM_BOSS_TEAMS"};
inline Event<> TEAM_BOSS_KICKED{"TEAM_BOSS_KICKED"};  // the player was sent out of the team

inline WindowEventOf<m_team_boss_roll_info_toc> OPEN_CLOSE_TEAM_BOSS_DROP_VIEW{
    "OPEN_CLOSE_TEAM_BOSS_DROP_VIEW"};
inline Event<int> TEAM_BOSS_ROLL_FINISHED{"TEAM_BOSS_ROLL_FINISHED"};  // the id of the item
}  // namespace EventType
