/*
 * Generates the members of `Wire` for all records and messages of activity.h, in the order of that
 * header. An explicit instantiation needs the template's full definition, hence wire.h here, while
 * the header gets by with codec.h. The same instantiation may stand only once in the program.
 */
#include "gamecore/proto/activity.h"

#include "gamecore/proto/wire.h"

// The four records have no message key of their own; they travel inside the lists of the messages
// below.
template struct Wire<p_activity_info>;
template struct Wire<p_bf_time>;
template struct Wire<p_festival_log>;
template struct Wire<p_hongbao_rank1>;
template struct Wire<m_activity_list_tos>;
template struct Wire<m_activity_list_toc>;
template struct Wire<m_activity_start_toc>;
template struct Wire<m_activity_stop_toc>;
template struct Wire<m_activity_deliver_tos>;
template struct Wire<m_activity_deliver_toc>;
template struct Wire<m_activity_join_tos>;
template struct Wire<m_activity_quit_tos>;
template struct Wire<m_activity_expback_tos>;
template struct Wire<m_activity_expback_toc>;
template struct Wire<m_activity_addtimes_toc>;
template struct Wire<m_activity_check_tos>;
template struct Wire<m_activity_check_toc>;
// The `m_bf_activity_` messages and the `m_bf_` ones further down are separate types even where
// their fields agree, so each needs its own line.
template struct Wire<m_bf_activity_info_tos>;
template struct Wire<m_bf_activity_info_toc>;
template struct Wire<m_bf_activity_fetch_tos>;
template struct Wire<m_bf_activity_lottery_toc>;
template struct Wire<m_bf_activity_log_tos>;
template struct Wire<m_bf_activity_log_toc>;
template struct Wire<m_bf_hongbao_toc>;
template struct Wire<m_activity_notify_toc>;
template struct Wire<m_bf_info_tos>;
template struct Wire<m_bf_info_toc>;
template struct Wire<m_bf_fetch_tos>;
template struct Wire<m_bf_lottery_toc>;
template struct Wire<m_bf_log_tos>;
template struct Wire<m_bf_log_toc>;
template struct Wire<m_bf_hongbao_rank_tos>;
template struct Wire<m_bf_hongbao_rank_toc>;
template struct Wire<m_bf_time_toc>;
template struct Wire<m_activity_recharge_info_tos>;
template struct Wire<m_activity_recharge_info_toc>;
template struct Wire<m_activity_recharge_fetch_tos>;
template struct Wire<m_activity_recharge_fetch_toc>;
template struct Wire<m_activity_prenotice_toc>;
