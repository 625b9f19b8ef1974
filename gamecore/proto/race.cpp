/*
 * Instantiates Wire for the race messages and for the two score records that their rankings carry
 * in vectors. Requests and replies are listed as separate types even where they share a key, and
 * notices without a request stand among them.
 */
#include "gamecore/proto/race.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_race_score>;
template struct Wire<p_race_score2>;
template struct Wire<m_race_join_tos>;
template struct Wire<m_race_quit_tos>;
template struct Wire<m_race_start_toc>;
template struct Wire<m_race_end_toc>;
template struct Wire<m_race_commit_tos>;
template struct Wire<m_race_commit_toc>;
template struct Wire<m_race_rank_tos>;
template struct Wire<m_race_rank_toc>;
template struct Wire<m_race_award_tos>;
template struct Wire<m_race_award_toc>;
template struct Wire<m_race_ready_tos>;
template struct Wire<m_race_ready_toc>;
template struct Wire<m_race_score_toc>;
template struct Wire<m_race_rank2_tos>;
template struct Wire<m_race_rank2_toc>;
template struct Wire<m_race_notify_toc>;
template struct Wire<m_race_kill_notify_toc>;
