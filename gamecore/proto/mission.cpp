/*
 * Generates the Wire code for the mission records and messages. A list request yields full mission
 * records, and update messages then change that list by removed ids and new records. Listener
 * messages refresh one counter inside a mission. Doing, cancelling and the automatic missions
 * answer with a code and its data, while the star and buy replies carry no code.
 */
#include "gamecore/proto/mission.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_mission_auto>;
template struct Wire<p_mission_listener>;
template struct Wire<p_mission_info>;
template struct Wire<m_mission_listener_toc>;
template struct Wire<m_mission_list_tos>;
template struct Wire<m_mission_list_toc>;
template struct Wire<m_mission_vs_tos>;
template struct Wire<m_mission_vs_toc>;
template struct Wire<m_mission_do_tos>;
template struct Wire<m_mission_do_toc>;
template struct Wire<m_mission_cancel_tos>;
template struct Wire<m_mission_cancel_toc>;
template struct Wire<m_mission_update_toc>;
template struct Wire<m_mission_list_auto_tos>;
template struct Wire<m_mission_list_auto_toc>;
template struct Wire<m_mission_do_auto_tos>;
template struct Wire<m_mission_do_auto_toc>;
template struct Wire<m_mission_cancel_auto_tos>;
template struct Wire<m_mission_cancel_auto_toc>;
template struct Wire<m_mission_touch_set_tos>;
template struct Wire<m_mission_touch_set_toc>;
template struct Wire<m_mission_show_prop_tos>;
template struct Wire<m_mission_show_prop_toc>;
template struct Wire<m_mission_star_tos>;
template struct Wire<m_mission_star_toc>;
template struct Wire<m_mission_buy_tos>;
template struct Wire<m_mission_buy_toc>;
template struct Wire<m_mission_delegate_toc>;
