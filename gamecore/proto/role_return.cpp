/*
 * Explicitly instantiates Wire for the four records and four messages of role_return.h, giving
 * their code a single home in the program.
 */
#include "gamecore/proto/role_return.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_return_recharge>;
template struct Wire<p_return_reward>;
template struct Wire<p_return_sevenday>;
template struct Wire<p_return_tag>;
template struct Wire<m_role_return_info_tos>;
template struct Wire<m_role_return_info_toc>;
template struct Wire<m_role_return_reward_tos>;
template struct Wire<m_role_return_reward_toc>;
