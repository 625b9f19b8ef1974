/*
 * Instantiates Wire for the family messages: level, join conditions, transport and demon hunt. The
 * member record of the hunt's panel is instantiated beside the message that holds a vector of it.
 * Each type belongs in one such list, since a program may hold a single explicit instantiation
 * definition of it.
 */
#include "gamecore/proto/provisional/family.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_family_raise_level_tos>;
template struct Wire<m_family_join_setting_tos>;
template struct Wire<m_family_join_setting_toc>;
template struct Wire<m_family_yabiao_info_tos>;
template struct Wire<m_family_yabiao_info_toc>;
template struct Wire<m_family_yabiao_do_tos>;
template struct Wire<m_family_yabiao_pos_toc>;
template struct Wire<m_family_zhumo_mission_tos>;
template struct Wire<m_family_zhumo_mission_toc>;
template struct Wire<p_zhumo_member>;
template struct Wire<m_family_zhumo_panel_toc>;
template struct Wire<m_family_zhumo_enter_tos>;
template struct Wire<m_family_zhumo_enter_toc>;
template struct Wire<m_family_zhumo_challenge_result_toc>;
template struct Wire<m_family_zhumo_gather_tos>;
template struct Wire<m_family_zhumo_gather_toc>;
template struct Wire<m_family_zhumo_zhaomu_tos>;
template struct Wire<m_family_zhumo_leave_toc>;
