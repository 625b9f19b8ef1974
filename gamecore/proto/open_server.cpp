/*
 * Explicitly instantiates Wire for three records and sixteen messages about open-server
 * activities. The records nest: p_act_open_boss sits in p_fetch, which both info messages list,
 * and p_act_rank fills the rank list. The shared p_progress type comes from records/reward.h and
 * gets no instantiation in this unit.
 */
#include "gamecore/proto/open_server.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_act_open_boss>;
template struct Wire<p_act_rank>;
template struct Wire<p_fetch>;
template struct Wire<m_open_server_act_info_tos>;
template struct Wire<m_open_server_act_info_toc>;
template struct Wire<m_open_server_act_reward_tos>;
template struct Wire<m_open_server_act_reward_toc>;
template struct Wire<m_open_server_act_fetch_tos>;
template struct Wire<m_open_server_act_fetch_toc>;
template struct Wire<m_open_server_act_rank_info_tos>;
template struct Wire<m_open_server_act_rank_info_toc>;
template struct Wire<m_open_server_act_version_toc>;
template struct Wire<m_open_server_act2_info_tos>;
template struct Wire<m_open_server_act2_info_toc>;
template struct Wire<m_open_server_act2_reward_tos>;
template struct Wire<m_open_server_act2_reward_toc>;
template struct Wire<m_open_server_act_progress_tos>;
template struct Wire<m_open_server_act_progress_toc>;
template struct Wire<m_open_server_act_notify_toc>;
