/*
 * Instantiates Wire for two pairs, info and fetch.
 */
#include "gamecore/proto/caishen.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_caishen_info_tos>;
template struct Wire<m_caishen_info_toc>;
template struct Wire<m_caishen_fetch_tos>;
template struct Wire<m_caishen_fetch_toc>;
