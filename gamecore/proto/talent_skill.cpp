/*
 * Explicitly instantiates Wire for the two talent records and the four messages that carry them.
 */
#include "gamecore/proto/talent_skill.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_talent_skill>;
template struct Wire<p_actor_talent_skills>;
template struct Wire<m_talent_skill_info_tos>;
template struct Wire<m_talent_skill_info_toc>;
template struct Wire<m_talent_skill_promote_tos>;
template struct Wire<m_talent_skill_promote_toc>;
