/*
 * Emits the Wire instantiations for the six mount messages; p_wing_property has none in this unit.
 */
#include "gamecore/proto/mount.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_mount_up_tos>;
template struct Wire<m_mount_down_tos>;
template struct Wire<m_mount_info_tos>;
template struct Wire<m_mount_info_toc>;
template struct Wire<m_mount_upgrade_tos>;
template struct Wire<m_mount_upgrade_toc>;
