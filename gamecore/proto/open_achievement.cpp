/*
 * Emits Wire code for the five achievement messages; p_reward and p_progress are not instantiated
 * in this file.
 */
#include "gamecore/proto/open_achievement.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_open_achievement_info_tos>;
template struct Wire<m_open_achievement_info_toc>;
template struct Wire<m_open_achievement_fetch_tos>;
template struct Wire<m_open_achievement_fetch_toc>;
template struct Wire<m_open_achievement_update_toc>;
