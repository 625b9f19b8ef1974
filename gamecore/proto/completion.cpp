/*
 * Compiles the codecs of the completion messages and the progress record they list.
 */
#include "gamecore/proto/completion.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_completion>;
template struct Wire<m_completion_info_tos>;
template struct Wire<m_completion_info_toc>;
template struct Wire<m_completion_reward_tos>;
template struct Wire<m_completion_reward_toc>;
