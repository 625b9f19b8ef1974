/*
 * Explicitly instantiates Wire for the five shenbing messages, of which only the fetch pair has
 * fields.
 */
#include "gamecore/proto/shenbing.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_shenbing_info_tos>;
template struct Wire<m_shenbing_info_toc>;
template struct Wire<m_shenbing_fetch_tos>;
template struct Wire<m_shenbing_fetch_toc>;
template struct Wire<m_shenbing_open_panel_toc>;
