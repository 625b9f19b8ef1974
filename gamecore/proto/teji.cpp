/*
 * Emits the Wire code for the teji messages and for p_teji_skill, which m_teji_skill_list_toc
 * carries in a list and reads through that record's own instantiation.
 */
#include "gamecore/proto/teji.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_teji_skill>;
template struct Wire<m_teji_accept_skill_mission_tos>;
template struct Wire<m_teji_finish_mission_tos>;
template struct Wire<m_teji_skill_mission_info_tos>;
template struct Wire<m_teji_skill_mission_info_toc>;
template struct Wire<m_teji_skill_list_tos>;
template struct Wire<m_teji_skill_list_toc>;
template struct Wire<m_teji_skill_activate_tos>;
template struct Wire<m_teji_skill_activate_toc>;
