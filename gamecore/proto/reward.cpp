#include "gamecore/proto/reward.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_reward_douyuaccount_tos>;
template struct Wire<m_reward_douyuaccount_toc>;
template struct Wire<m_reward_vipchengzhang_tos>;
template struct Wire<m_reward_vipchengzhang_toc>;
