/*
 * Emits the Wire code for the war_terminator messages.
 */
#include "gamecore/proto/war_terminator.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_war_terminator_info_tos>;
template struct Wire<m_war_terminator_info_toc>;
template struct Wire<m_war_terminator_result_toc>;
