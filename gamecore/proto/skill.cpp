/*
 * Explicitly instantiates Wire for the twelve skill records and messages, so its member code for
 * them is emitted in this translation unit. A struct added to the header needs its own line.
 */
#include "gamecore/proto/skill.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_role_skill>;
template struct Wire<p_skill_time>;
template struct Wire<p_hero_skill>;
template struct Wire<m_skill_upgrade_tos>;
template struct Wire<m_skill_upgrade_toc>;
template struct Wire<m_skill_learn_tos>;
template struct Wire<m_skill_learn_toc>;
template struct Wire<m_skill_getskills_tos>;
template struct Wire<m_skill_getskills_toc>;
template struct Wire<m_skill_update_toc>;
template struct Wire<m_skill_use_time_toc>;
template struct Wire<m_skill_all_list_toc>;
