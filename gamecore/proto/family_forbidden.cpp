/*
 * Instantiates Wire for the team record and the messages built on it. One message holds a list of
 * teams, and another holds what to delete next to the changed records. Joining names a team, while
 * adding, fast joining, starting, stopping and quitting need no fields in their _tos structs.
 */
#include "gamecore/proto/family_forbidden.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_fml_forbidden>;
template struct Wire<m_family_forbidden_fb_team_list_tos>;
template struct Wire<m_family_forbidden_fb_team_list_toc>;
template struct Wire<m_family_forbidden_team_update_toc>;
template struct Wire<m_family_forbidden_fb_join_team_tos>;
template struct Wire<m_family_forbidden_fb_add_team_tos>;
template struct Wire<m_family_forbidden_fb_fast_join_tos>;
template struct Wire<m_family_forbidden_fb_showoff_tos>;
template struct Wire<m_family_forbidden_fb_start_tos>;
template struct Wire<m_family_forbidden_fb_start_toc>;
template struct Wire<m_family_forbidden_fb_stop_tos>;
template struct Wire<m_family_forbidden_fb_stop_toc>;
template struct Wire<m_family_forbidden_fb_quit_tos>;
template struct Wire<m_family_forbidden_fb_process_toc>;
template struct Wire<m_family_forbidden_fb_reward_tos>;
template struct Wire<m_family_forbidden_fb_reward_toc>;
