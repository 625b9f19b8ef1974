/*
 * Explicitly instantiates Wire for the six soul messages, three of them without fields.
 */
#include "gamecore/proto/soul.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_soul_info_tos>;
template struct Wire<m_soul_info_toc>;
template struct Wire<m_soul_level_up_tos>;
template struct Wire<m_soul_level_up_toc>;
template struct Wire<m_soul_exchange_tos>;
template struct Wire<m_soul_exchange_toc>;
