/*
 * Instantiates `Wire` for the five messages of achievement.h; the `p_achievement` that one of them
 * carries isn't among them.
 */
#include "gamecore/proto/achievement.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_achievement_info_tos>;
template struct Wire<m_achievement_info_toc>;
template struct Wire<m_achievement_update_toc>;
template struct Wire<m_achievement_medal_upgrade_tos>;
template struct Wire<m_achievement_medal_upgrade_toc>;
