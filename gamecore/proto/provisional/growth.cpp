/*
 * Instantiates Wire for the god stone's upgrade and progress query, each with its reply.
 */
#include "gamecore/proto/provisional/growth.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_equip_upgrade_request_tos>;
template struct Wire<m_equip_upgrade_request_toc>;
template struct Wire<m_equip_upgrade_info_tos>;
template struct Wire<m_equip_upgrade_info_toc>;
