/*
 * Instantiates Wire for the info, fetch and consume-rank pairs of the server-merge event.
 */
#include "gamecore/proto/hefu.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_hefu_info_tos>;
template struct Wire<m_hefu_info_toc>;
template struct Wire<m_hefu_fetch_tos>;
template struct Wire<m_hefu_fetch_toc>;
template struct Wire<m_hefu_consume_rank_tos>;
template struct Wire<m_hefu_consume_rank_toc>;
