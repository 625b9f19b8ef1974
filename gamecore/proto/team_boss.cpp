/*
 * Turns the team boss structs and the records inside them into readers, writers and catalogue
 * entries. Each explicit instantiation emits all members of Wire for one struct, among them the
 * static listed, whose initialisation enters the struct in the catalogue. The order of the lines
 * carries no meaning.
 */
#include "gamecore/proto/team_boss.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_roll>;
template struct Wire<p_roll_info>;
template struct Wire<p_team_role_info>;
template struct Wire<p_team_info>;
template struct Wire<m_team_boss_info_tos>;
template struct Wire<m_team_boss_info_toc>;
template struct Wire<m_team_boss_create_tos>;
template struct Wire<m_team_boss_create_toc>;
template struct Wire<m_team_boss_join_tos>;
template struct Wire<m_team_boss_join_toc>;
template struct Wire<m_team_boss_kick_tos>;
template struct Wire<m_team_boss_kick_toc>;
template struct Wire<m_team_boss_op_tos>;
template struct Wire<m_team_boss_op_toc>;
template struct Wire<m_team_boss_roll_tos>;
template struct Wire<m_team_boss_roll_toc>;
template struct Wire<m_team_boss_roll_finish_toc>;
template struct Wire<m_team_boss_roll_info_tos>;
template struct Wire<m_team_boss_roll_info_toc>;
