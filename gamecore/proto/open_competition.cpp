/*
 * Instantiates Wire for the p_open_competition record and its three message pairs; a type added to
 * the header needs a line here too.
 */
#include "gamecore/proto/open_competition.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_open_competition>;
template struct Wire<m_open_competition_info_tos>;
template struct Wire<m_open_competition_info_toc>;
template struct Wire<m_open_competition_fetch_tos>;
template struct Wire<m_open_competition_fetch_toc>;
template struct Wire<m_open_competition_bling_tos>;
template struct Wire<m_open_competition_bling_toc>;
