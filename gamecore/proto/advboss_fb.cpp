/*
 * Instantiates Wire for the summoned boss record and for the five messages around it.
 */
#include "gamecore/proto/advboss_fb.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_advboss_info>;
template struct Wire<m_advboss_fb_info_tos>;
template struct Wire<m_advboss_fb_info_toc>;
template struct Wire<m_advboss_fb_summon_tos>;
template struct Wire<m_advboss_fb_summon_toc>;
template struct Wire<m_advboss_fb_boss_info_toc>;
