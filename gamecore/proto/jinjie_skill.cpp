/*
 * Generates the Wire code for the skill record and for the info and up messages that carry it.
 */
#include "gamecore/proto/jinjie_skill.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_jinjie_skill>;
template struct Wire<m_jinjie_skill_info_tos>;
template struct Wire<m_jinjie_skill_info_toc>;
template struct Wire<m_jinjie_skill_up_tos>;
template struct Wire<m_jinjie_skill_up_toc>;
