/*
 * Instantiates Wire for the seven depot pairs; each tos stands directly before its toc, and the
 * order matches the keys 7680 to 7686. p_goods has no line, as the header only uses it.
 */
#include "gamecore/proto/hunt_depot.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_hunt_depot_info_tos>;
template struct Wire<m_hunt_depot_info_toc>;
template struct Wire<m_hunt_depot_swap_tos>;
template struct Wire<m_hunt_depot_swap_toc>;
template struct Wire<m_hunt_depot_tidy_tos>;
template struct Wire<m_hunt_depot_tidy_toc>;
template struct Wire<m_hunt_depot_update_tos>;
template struct Wire<m_hunt_depot_update_toc>;
template struct Wire<m_hunt_depot_fetch_tos>;
template struct Wire<m_hunt_depot_fetch_toc>;
template struct Wire<m_hunt_depot_use_tos>;
template struct Wire<m_hunt_depot_use_toc>;
template struct Wire<m_hunt_depot_fetchall_tos>;
template struct Wire<m_hunt_depot_fetchall_toc>;
