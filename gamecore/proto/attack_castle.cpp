/*
 * Instantiates Wire for the siege's p_battle_joiner record and five request and reply pairs:
 * apply, panel, info, reward and applicants. p_family_member_info, used in the panel reply, has no
 * line here.
 */
#include "gamecore/proto/attack_castle.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_battle_joiner>;
template struct Wire<m_attack_castle_apply_tos>;
template struct Wire<m_attack_castle_apply_toc>;
template struct Wire<m_attack_castle_panel_tos>;
template struct Wire<m_attack_castle_panel_toc>;
template struct Wire<m_attack_castle_info_tos>;
template struct Wire<m_attack_castle_info_toc>;
template struct Wire<m_attack_castle_reward_tos>;
template struct Wire<m_attack_castle_reward_toc>;
template struct Wire<m_attack_castle_applicants_tos>;
template struct Wire<m_attack_castle_applicants_toc>;
