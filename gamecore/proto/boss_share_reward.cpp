/*
 * Instantiates Wire for one message, a bare list of p_goods.
 */
#include "gamecore/proto/boss_share_reward.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_boss_share_reward_toc>;
