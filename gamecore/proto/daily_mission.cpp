#include "gamecore/proto/daily_mission.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_daily_mission>;
template struct Wire<m_daily_mission_list_tos>;
template struct Wire<m_daily_mission_list_toc>;
template struct Wire<m_daily_mission_update_toc>;
template struct Wire<m_daily_mission_listener_toc>;
template struct Wire<m_daily_mission_do_tos>;
template struct Wire<m_daily_mission_do_toc>;
template struct Wire<m_daily_mission_star_tos>;
template struct Wire<m_daily_mission_star_toc>;
