/*
 * Compiles the codecs of the flag battle messages and of the ranking record, which travels both in
 * lists and alone.
 */
#include "gamecore/proto/cross_ctf.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_ctf>;
template struct Wire<m_cross_ctf_info_tos>;
template struct Wire<m_cross_ctf_info_toc>;
template struct Wire<m_cross_ctf_reward_tos>;
template struct Wire<m_cross_ctf_reward_toc>;
template struct Wire<m_cross_ctf_turn_toc>;
template struct Wire<m_cross_ctf_rank_tos>;
template struct Wire<m_cross_ctf_rank_toc>;
template struct Wire<m_cross_ctf_rank_add_toc>;
