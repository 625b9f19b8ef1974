/*
 * Generates the Wire code for the miner and robbery messages. The info reply describes a miner's
 * state, and the upgrade reply updates part of it. Robbing and watching address a miner by
 * monsterid, and the reply repeats that id. Robbery log records arrive both with the finish notice
 * and in answer to a logs request.
 */
#include "gamecore/proto/mirror_mining.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_mining_rob_log>;
template struct Wire<m_mirror_mining_info_tos>;
template struct Wire<m_mirror_mining_info_toc>;
template struct Wire<m_mirror_mining_upgrade_tos>;
template struct Wire<m_mirror_mining_upgrade_toc>;
template struct Wire<m_mirror_mining_employ_tos>;
template struct Wire<m_mirror_mining_employ_toc>;
template struct Wire<m_mirror_mining_quick_finish_tos>;
template struct Wire<m_mirror_mining_quick_finish_toc>;
template struct Wire<m_mirror_mining_rob_tos>;
template struct Wire<m_mirror_mining_rob_toc>;
template struct Wire<m_mirror_mining_finish_toc>;
template struct Wire<m_mirror_mining_reward_tos>;
template struct Wire<m_mirror_mining_reward_toc>;
template struct Wire<m_mirror_mining_logs_tos>;
template struct Wire<m_mirror_mining_logs_toc>;
template struct Wire<m_mirror_mining_watch_tos>;
template struct Wire<m_mirror_mining_watch_toc>;
template struct Wire<m_mirror_mining_pkresult_toc>;
template struct Wire<m_mirror_mining_rob_flag_tos>;
template struct Wire<m_mirror_mining_rob_flag_toc>;
