/*
 * Explicitly instantiates Wire for the seven request and reply pairs of the tower. An explicit
 * instantiation may appear only once in a program, so these lines must not be repeated in another
 * unit.
 */
#include "gamecore/proto/sanjie_tower.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_sanjie_tower_enter_tos>;
template struct Wire<m_sanjie_tower_enter_toc>;
template struct Wire<m_sanjie_tower_quit_tos>;
template struct Wire<m_sanjie_tower_quit_toc>;
template struct Wire<m_sanjie_tower_finish_tos>;
template struct Wire<m_sanjie_tower_finish_toc>;
template struct Wire<m_sanjie_tower_info_tos>;
template struct Wire<m_sanjie_tower_info_toc>;
template struct Wire<m_sanjie_tower_daily_reward_tos>;
template struct Wire<m_sanjie_tower_daily_reward_toc>;
template struct Wire<m_sanjie_tower_sweeping_tos>;
template struct Wire<m_sanjie_tower_sweeping_toc>;
template struct Wire<m_sanjie_tower_reset_tos>;
template struct Wire<m_sanjie_tower_reset_toc>;
