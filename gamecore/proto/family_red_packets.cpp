/*
 * Instantiates Wire for the packet and log records and the messages around them: info holds lists
 * of both, send has one packet in its _toc struct, and a single log entry has its own message.
 */
#include "gamecore/proto/family_red_packets.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_family_red_packets>;
template struct Wire<p_family_red_packets_log>;
template struct Wire<m_family_red_packets_info_tos>;
template struct Wire<m_family_red_packets_info_toc>;
template struct Wire<m_family_red_packets_send_tos>;
template struct Wire<m_family_red_packets_send_toc>;
template struct Wire<m_family_red_packets_grab_tos>;
template struct Wire<m_family_red_packets_grab_toc>;
template struct Wire<m_family_red_packets_log_toc>;
