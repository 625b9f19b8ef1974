/*
 * Explicitly instantiates Wire for the query and fetch message pairs.
 */
#include "gamecore/proto/seven.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_seven_query_tos>;
template struct Wire<m_seven_query_toc>;
template struct Wire<m_seven_fetch_tos>;
template struct Wire<m_seven_fetch_toc>;
