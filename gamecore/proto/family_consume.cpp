/*
 * Instantiates Wire for the log and reward records and for three message pairs: info holds the
 * lists, while reward and pay take an id.
 */
#include "gamecore/proto/family_consume.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_family_consume_log>;
template struct Wire<p_family_consume_reward>;
template struct Wire<m_family_consume_info_tos>;
template struct Wire<m_family_consume_info_toc>;
template struct Wire<m_family_consume_reward_tos>;
template struct Wire<m_family_consume_reward_toc>;
template struct Wire<m_family_consume_pay_tos>;
template struct Wire<m_family_consume_pay_toc>;
