/*
 * Explicitly instantiates Wire for the two mirror records and nine messages; p_mirror_summary is
 * listed by the info message and p_pk_mirror_rank by the rank message.
 */
#include "gamecore/proto/pk_mirror.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_mirror_summary>;
template struct Wire<p_pk_mirror_rank>;
template struct Wire<m_pk_mirror_info_tos>;
template struct Wire<m_pk_mirror_info_toc>;
template struct Wire<m_pk_mirror_challenge_tos>;
template struct Wire<m_pk_mirror_challenge_toc>;
template struct Wire<m_pk_mirror_buy_pk_tos>;
template struct Wire<m_pk_mirror_buy_pk_toc>;
template struct Wire<m_pk_mirror_result_toc>;
template struct Wire<m_pk_mirror_rank_tos>;
template struct Wire<m_pk_mirror_rank_toc>;
