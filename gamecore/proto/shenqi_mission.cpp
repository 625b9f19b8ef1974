/*
 * Explicitly instantiates Wire for the three request and reply pairs and the update of the
 * artifact missions.
 */
#include "gamecore/proto/shenqi_mission.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_shenqi_mission_info_tos>;
template struct Wire<m_shenqi_mission_info_toc>;
template struct Wire<m_shenqi_mission_fetch_tos>;
template struct Wire<m_shenqi_mission_fetch_toc>;
template struct Wire<m_shenqi_mission_update_toc>;
template struct Wire<m_shenqi_mission_activate_tos>;
template struct Wire<m_shenqi_mission_activate_toc>;
