/*
 * Generates the Wire code for the red packet messages and for the two records nested in them. A
 * struct added to the header gets no instantiation from here until it has its own line.
 */
#include "gamecore/proto/world_redbag.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_world_redbag_log>;
template struct Wire<p_world_redbag_rank>;
template struct Wire<m_world_redbag_info_tos>;
template struct Wire<m_world_redbag_info_toc>;
template struct Wire<m_world_redbag_send_tos>;
template struct Wire<m_world_redbag_send_toc>;
template struct Wire<m_world_redbag_grab_tos>;
template struct Wire<m_world_redbag_grab_toc>;
template struct Wire<m_world_redbag_log_toc>;
template struct Wire<m_world_redbag_change_toc>;
template struct Wire<m_world_redbag_rank_change_toc>;
