/*
 * Instantiates Wire for the one record and the twelve messages of the castellan's worship. A
 * struct added to the header needs its own line here to be instantiated in this source, and a
 * program may hold just one such explicit instantiation of it.
 */
#include "gamecore/proto/activity_worship.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_siege_info>;
template struct Wire<m_activity_worship_get_tos>;
template struct Wire<m_activity_worship_get_toc>;
template struct Wire<m_activity_worship_star_tos>;
template struct Wire<m_activity_worship_star_toc>;
template struct Wire<m_activity_worship_vote_tos>;
template struct Wire<m_activity_worship_vote_toc>;
template struct Wire<m_activity_worship_paodian_start_toc>;
template struct Wire<m_activity_worship_paodian_cancle_toc>;
template struct Wire<m_activity_worship_paodian_tos>;
template struct Wire<m_activity_worship_paodian_toc>;
template struct Wire<m_activity_worship_siege_fetch_tos>;
template struct Wire<m_activity_worship_siege_fetch_toc>;
