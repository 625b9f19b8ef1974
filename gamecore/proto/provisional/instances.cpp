/*
 * Instantiates Wire for the temple's ranking and challenges and for the cross-server lottery,
 * where the general history and the player's own are separate pairs of messages.
 */
#include "gamecore/proto/provisional/instances.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_shendian_rank_tos>;
template struct Wire<m_shendian_rank_toc>;
template struct Wire<m_shendian_info_tos>;
template struct Wire<m_shendian_info_toc>;
template struct Wire<m_cross_lottery_info_tos>;
template struct Wire<m_cross_lottery_info_toc>;
template struct Wire<m_cross_lottery_history_tos>;
template struct Wire<m_cross_lottery_history_toc>;
template struct Wire<m_cross_lottery_my_history_tos>;
template struct Wire<m_cross_lottery_my_history_toc>;
