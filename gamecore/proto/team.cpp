/*
 * Explicitly instantiates Wire for the four team records and twenty-eight messages. Records come
 * first to follow the header, and the messages that carry them refer to them through their own
 * fields. Most messages come in pairs on one key.
 */
#include "gamecore/proto/team.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_role_summary>;
template struct Wire<p_team_nearby>;
template struct Wire<p_team_request>;
template struct Wire<p_team_role>;
template struct Wire<m_team_invite_tos>;
template struct Wire<m_team_invite_toc>;
template struct Wire<m_team_accept_tos>;
template struct Wire<m_team_accept_toc>;
template struct Wire<m_team_refuse_tos>;
template struct Wire<m_team_refuse_toc>;
template struct Wire<m_team_leave_tos>;
template struct Wire<m_team_leave_toc>;
template struct Wire<m_team_kick_tos>;
template struct Wire<m_team_kick_toc>;
// Has no _toc partner on its key, so none is listed.
template struct Wire<m_team_change_leader_tos>;
template struct Wire<m_team_disband_tos>;
template struct Wire<m_team_disband_toc>;
template struct Wire<m_team_auto_list_tos>;
template struct Wire<m_team_auto_list_toc>;
template struct Wire<m_team_apply_tos>;
template struct Wire<m_team_apply_toc>;
template struct Wire<m_team_query_tos>;
template struct Wire<m_team_query_toc>;
template struct Wire<m_team_create_tos>;
template struct Wire<m_team_create_toc>;
template struct Wire<m_team_request_list_tos>;
template struct Wire<m_team_request_list_toc>;
template struct Wire<m_team_shield_request_tos>;
template struct Wire<m_team_shield_request_toc>;
// Has no _tos partner: no request in the header uses its key.
template struct Wire<m_team_member_update_toc>;
template struct Wire<m_team_can_invite_list_tos>;
template struct Wire<m_team_can_invite_list_toc>;
