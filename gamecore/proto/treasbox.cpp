/*
 * Emits the Wire code for the treasbox messages and for p_reward_prop; p_goods, which they also
 * carry, is not instantiated here.
 */
#include "gamecore/proto/treasbox.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_reward_prop>;
template struct Wire<m_treasbox_open_tos>;
template struct Wire<m_treasbox_open_toc>;
template struct Wire<m_treasbox_get_tos>;
template struct Wire<m_treasbox_get_toc>;
template struct Wire<m_treasbox_report_tos>;
template struct Wire<m_treasbox_report_toc>;
