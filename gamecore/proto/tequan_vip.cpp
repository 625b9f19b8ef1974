/*
 * Emits reading, writing and catalogue entries for the four tequan_vip messages.
 */
#include "gamecore/proto/tequan_vip.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_tequan_vip_info_tos>;
template struct Wire<m_tequan_vip_info_toc>;
template struct Wire<m_tequan_vip_reward_tos>;
template struct Wire<m_tequan_vip_reward_toc>;
