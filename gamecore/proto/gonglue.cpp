/*
 * Instantiates Wire for the info pair and the fetch pair.
 */
#include "gamecore/proto/gonglue.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_gonglue_info_tos>;
template struct Wire<m_gonglue_info_toc>;
template struct Wire<m_gonglue_fetch_tos>;
template struct Wire<m_gonglue_fetch_toc>;
