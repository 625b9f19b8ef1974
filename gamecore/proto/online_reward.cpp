/*
 * Instantiates Wire for the p_online_reward record and the two tos/toc pairs that deal with it.
 */
#include "gamecore/proto/online_reward.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_online_reward>;
template struct Wire<m_online_reward_info_tos>;
template struct Wire<m_online_reward_info_toc>;
template struct Wire<m_online_reward_fetch_tos>;
template struct Wire<m_online_reward_fetch_toc>;
