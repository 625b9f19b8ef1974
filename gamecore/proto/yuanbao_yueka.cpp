/*
 * Instantiates Wire for the info and reward pairs of the ingot card.
 */
#include "gamecore/proto/yuanbao_yueka.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_yuanbao_yueka_info_tos>;
template struct Wire<m_yuanbao_yueka_info_toc>;
template struct Wire<m_yuanbao_yueka_reward_tos>;
template struct Wire<m_yuanbao_yueka_reward_toc>;
