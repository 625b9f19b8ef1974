/*
 * Instantiates Wire from the inside out: the progress, the mission that holds it, then the
 * messages.
 */
#include "gamecore/proto/family_mission.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_family_progress>;
template struct Wire<p_family_mission>;
template struct Wire<m_family_mission_info_tos>;
template struct Wire<m_family_mission_info_toc>;
template struct Wire<m_family_mission_fetch_tos>;
