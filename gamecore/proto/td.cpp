/*
 * Explicitly instantiates Wire for p_plant_info and thirteen messages. Starting, planting, info,
 * upgrading and exp have both directions; entering, ending and m_td_monster_over_toc have only the
 * _toc side.
 */
#include "gamecore/proto/td.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_plant_info>;
template struct Wire<m_td_enter_toc>;
template struct Wire<m_td_start_tos>;
template struct Wire<m_td_start_toc>;
template struct Wire<m_td_end_toc>;
template struct Wire<m_td_plant_tos>;
template struct Wire<m_td_plant_toc>;
template struct Wire<m_td_info_tos>;
template struct Wire<m_td_info_toc>;
template struct Wire<m_td_plant_upgrade_tos>;
template struct Wire<m_td_plant_upgrade_toc>;
template struct Wire<m_td_exp_tos>;
template struct Wire<m_td_exp_toc>;
template struct Wire<m_td_monster_over_toc>;
