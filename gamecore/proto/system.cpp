/*
 * Explicitly instantiates Wire for p_sys_config and twelve messages. Not all of them pair up: the
 * heartbeat, the settings and their change go both ways, while the others have one direction each.
 */
#include "gamecore/proto/system.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_sys_config>;
template struct Wire<m_system_heartbeat_tos>;
template struct Wire<m_system_heartbeat_toc>;
template struct Wire<m_system_error_toc>;
template struct Wire<m_system_message_toc>;
template struct Wire<m_system_config_change_tos>;
template struct Wire<m_system_config_change_toc>;
template struct Wire<m_system_config_tos>;
template struct Wire<m_system_config_toc>;
template struct Wire<m_system_pk_not_agree_tos>;
template struct Wire<m_system_agent_config_toc>;
template struct Wire<m_system_setting_toc>;
template struct Wire<m_change_day_toc>;
