/*
 * Instantiates Wire for the guaji and lixianguaji messages, an info pair and a fetch pair for
 * each.
 */
#include "gamecore/proto/guaji.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_guaji_info_tos>;
template struct Wire<m_guaji_info_toc>;
template struct Wire<m_guaji_fetch_tos>;
template struct Wire<m_guaji_fetch_toc>;
template struct Wire<m_lixianguaji_info_tos>;
template struct Wire<m_lixianguaji_info_toc>;
template struct Wire<m_lixianguaji_fetch_tos>;
template struct Wire<m_lixianguaji_fetch_toc>;
