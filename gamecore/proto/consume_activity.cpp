/*
 * Compiles the codecs of the consumption messages and of the reward record, itself a holder of a
 * list.
 */
#include "gamecore/proto/consume_activity.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_consume_rewards>;
template struct Wire<m_consume_activity_info_tos>;
template struct Wire<m_consume_activity_info_toc>;
template struct Wire<m_consume_activity_fetch_tos>;
template struct Wire<m_consume_activity_fetch_toc>;
template struct Wire<m_consume_activity_info2_toc>;
