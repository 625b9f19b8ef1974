/*
 * Instantiates Wire for the attack result and buff effect records and the four fight messages.
 */
#include "gamecore/proto/fight.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_attack_result>;
template struct Wire<p_buff_effect>;
template struct Wire<m_fight_buff_effect_toc>;
template struct Wire<m_fight_attack_tos>;
template struct Wire<m_fight_attack_toc>;
template struct Wire<m_fight_error_toc>;
