/*
 * Instantiates Wire for the rank and kingcity records and the festival messages. A big_type
 * chooses a list, big_type and sub_type together choose one activity, and a fetch adds an id to
 * both. The kingcity messages go by sort instead, and the silver lottery ones hold counters or
 * nothing.
 */
#include "gamecore/proto/festival_activity.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_festival_consume_rank>;
template struct Wire<p_festival_kingcity>;
template struct Wire<m_festival_activity_list_tos>;
template struct Wire<m_festival_activity_list_toc>;
template struct Wire<m_festival_activity_info_tos>;
template struct Wire<m_festival_activity_info_toc>;
template struct Wire<m_festival_activity_fetch_tos>;
template struct Wire<m_festival_activity_hints_tos>;
template struct Wire<m_festival_activity_hints_toc>;
template struct Wire<m_festival_activity_kingcity_tos>;
template struct Wire<m_festival_activity_kingcity_toc>;
template struct Wire<m_festival_activity_kingcity_fetch_tos>;
template struct Wire<m_festival_activity_kingcity_fetch_toc>;
template struct Wire<m_festival_activity_silver_lottery_info_tos>;
template struct Wire<m_festival_activity_silver_lottery_info_toc>;
template struct Wire<m_festival_activity_silver_lottery_lotto_tos>;
template struct Wire<m_festival_activity_silver_lottery_lotto_toc>;
