/*
 * Explicitly instantiates Wire for the two message pairs of the skill event.
 */
#include "gamecore/proto/open_skill_act.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_open_skill_act_info_tos>;
template struct Wire<m_open_skill_act_info_toc>;
template struct Wire<m_open_skill_act_fetch_tos>;
template struct Wire<m_open_skill_act_fetch_toc>;
