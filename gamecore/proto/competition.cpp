/*
 * Compiles the codecs of the competition messages and of the ranking entry that one reply lists.
 */
#include "gamecore/proto/competition.h"

#include "gamecore/proto/wire.h"

// Listed beside the messages because the ranking reply holds entries of this type, while p_k_v
// belongs to another header.
template struct Wire<p_competition_rank_item>;
template struct Wire<m_competition_pay_info_tos>;
template struct Wire<m_competition_pay_info_toc>;
template struct Wire<m_competition_pay_get_reward_tos>;
template struct Wire<m_competition_pay_get_reward_toc>;
template struct Wire<m_competition_rank_info_tos>;
template struct Wire<m_competition_rank_info_toc>;
template struct Wire<m_competition_suit_info_tos>;
template struct Wire<m_competition_suit_info_toc>;
template struct Wire<m_competition_level_info_tos>;
template struct Wire<m_competition_level_info_toc>;
template struct Wire<m_competition_level_get_reward_tos>;
template struct Wire<m_competition_level_get_reward_toc>;
