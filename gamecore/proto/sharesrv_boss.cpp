/*
 * Explicitly instantiates Wire for the ten messages about shared bosses, four request and reply
 * pairs plus an update and a report that have no request.
 */
#include "gamecore/proto/sharesrv_boss.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_sharesrv_boss_list_tos>;
template struct Wire<m_sharesrv_boss_list_toc>;
template struct Wire<m_sharesrv_boss_reward_tos>;
template struct Wire<m_sharesrv_boss_reward_toc>;
template struct Wire<m_sharesrv_boss_enter_tos>;
template struct Wire<m_sharesrv_boss_enter_toc>;
template struct Wire<m_sharesrv_boss_sweep_tos>;
template struct Wire<m_sharesrv_boss_sweep_toc>;
template struct Wire<m_sharesrv_boss_update_toc>;
template struct Wire<m_sharesrv_boss_report_toc>;
