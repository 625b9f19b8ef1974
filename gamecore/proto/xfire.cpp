/*
 * Instantiates Wire for the two pairs of strange fire messages.
 */
#include "gamecore/proto/xfire.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_xfire_info_tos>;
template struct Wire<m_xfire_info_toc>;
template struct Wire<m_xfire_upgrade_tos>;
template struct Wire<m_xfire_upgrade_toc>;
