#include "gamecore/proto/ranking.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_no1_cate_info>;
template struct Wire<p_rank_row>;
template struct Wire<m_ranking_list_tos>;
template struct Wire<m_ranking_list_toc>;
template struct Wire<m_ranking_reward_tos>;
template struct Wire<m_ranking_reward_toc>;
template struct Wire<m_ranking_can_reward_toc>;
template struct Wire<m_ranking_statue_toc>;
