/*
 * Compiles the codecs of the gathering messages, from start to reward, one a struct.
 */
#include "gamecore/proto/collect.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_collect_start_tos>;
template struct Wire<m_collect_start_toc>;
template struct Wire<m_collect_stop_tos>;
template struct Wire<m_collect_stop_toc>;
template struct Wire<m_collect_reward_toc>;
