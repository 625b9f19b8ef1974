/*
 * Emits the Wire code for the wing messages.
 */
#include "gamecore/proto/wing.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_wing_info_tos>;
template struct Wire<m_wing_info_toc>;
template struct Wire<m_wing_upgrade_tos>;
template struct Wire<m_wing_upgrade_toc>;
