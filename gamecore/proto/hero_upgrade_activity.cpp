/*
 * Instantiates Wire for the p_hero_upgrade_activity record and the four messages around it.
 */
#include "gamecore/proto/hero_upgrade_activity.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_hero_upgrade_activity>;
template struct Wire<m_hero_upgrade_activity_info_toc>;
template struct Wire<m_hero_upgrade_activity_fetch_tos>;
template struct Wire<m_hero_upgrade_activity_fetch_toc>;
template struct Wire<m_hero_upgrade_activity_update_toc>;
