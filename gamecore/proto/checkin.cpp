/*
 * Compiles the codecs of the sign-in messages, one instantiation a struct.
 */
#include "gamecore/proto/checkin.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_checkin_query_tos>;
template struct Wire<m_checkin_query_toc>;
template struct Wire<m_checkin_reward_tos>;
template struct Wire<m_checkin_reward_toc>;
