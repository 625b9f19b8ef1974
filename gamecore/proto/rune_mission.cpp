/*
 * Explicitly instantiates Wire for the rune mission record and the seven messages that carry or
 * request it, in one place.
 */
#include "gamecore/proto/rune_mission.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_rune_mission>;
template struct Wire<m_rune_mission_icon_tos>;
template struct Wire<m_rune_mission_icon_toc>;
template struct Wire<m_rune_mission_info_tos>;
template struct Wire<m_rune_mission_info_toc>;
template struct Wire<m_rune_mission_reward_tos>;
template struct Wire<m_rune_mission_reward_toc>;
template struct Wire<m_rune_mission_update_toc>;
