/*
 * Generates the Wire code for the race messages. Info, match and result all describe a standing by
 * level, segment and star, and the rank list holds one record per role.
 */
#include "gamecore/proto/mirror_race.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_mirror_race_rank>;
template struct Wire<m_mirror_race_info_tos>;
template struct Wire<m_mirror_race_info_toc>;
template struct Wire<m_mirror_race_match_tos>;
template struct Wire<m_mirror_race_match_toc>;
template struct Wire<m_mirror_race_buy_times_tos>;
template struct Wire<m_mirror_race_buy_times_toc>;
template struct Wire<m_mirror_race_rank_info_tos>;
template struct Wire<m_mirror_race_rank_info_toc>;
template struct Wire<m_mirror_race_result_toc>;
