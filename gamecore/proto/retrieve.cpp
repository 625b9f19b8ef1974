#include "gamecore/proto/retrieve.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_retrieve_base>;
template struct Wire<p_retrieve>;
template struct Wire<m_retrieve_info_tos>;
template struct Wire<m_retrieve_info_toc>;
template struct Wire<m_retrieve_reward_tos>;
template struct Wire<m_retrieve_reward_toc>;
template struct Wire<m_retrieve_all_tos>;
template struct Wire<m_retrieve_all_toc>;
