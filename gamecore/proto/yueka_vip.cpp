/*
 * Instantiates Wire for the info, buy and daily reward pairs of the privilege card.
 */
#include "gamecore/proto/yueka_vip.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_yueka_vip_info_tos>;
template struct Wire<m_yueka_vip_info_toc>;
template struct Wire<m_yueka_vip_buy_tos>;
template struct Wire<m_yueka_vip_buy_toc>;
template struct Wire<m_yueka_vip_daily_reward_tos>;
template struct Wire<m_yueka_vip_daily_reward_toc>;
