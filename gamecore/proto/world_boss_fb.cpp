/*
 * Instantiates Wire for the five messages of the world-boss instance, so that its code is
 * generated here.
 */
#include "gamecore/proto/world_boss_fb.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_world_boss_fb_enter_tos>;
template struct Wire<m_world_boss_fb_enter_toc>;
template struct Wire<m_world_boss_fb_quit_tos>;
template struct Wire<m_world_boss_fb_quit_toc>;
template struct Wire<m_world_boss_fb_info_toc>;
