/*
 * Instantiates Wire for two unpaired messages, each with its own key.
 */
#include "gamecore/proto/family_boss_fb.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_family_boss_fb_next_map_tos>;
template struct Wire<m_family_boss_fb_enter_reward_toc>;
