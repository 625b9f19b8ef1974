/*
 * Emits the Wire code for the tujian messages and for p_tujian_info, which the list, activate and
 * upgrade toc structs carry.
 */
#include "gamecore/proto/tujian.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_tujian_info>;
template struct Wire<m_tujian_list_tos>;
template struct Wire<m_tujian_list_toc>;
template struct Wire<m_tujian_activate_tos>;
template struct Wire<m_tujian_activate_toc>;
template struct Wire<m_tujian_upgrade_tos>;
template struct Wire<m_tujian_upgrade_toc>;
template struct Wire<m_tujian_explode_tos>;
template struct Wire<m_tujian_explode_toc>;
