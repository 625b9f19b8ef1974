/*
 * Explicitly instantiates Wire for the two tos/toc pairs of the ceremony messages.
 */
#include "gamecore/proto/open_ceremony.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_open_ceremony_info_tos>;
template struct Wire<m_open_ceremony_info_toc>;
template struct Wire<m_open_ceremony_fetch_tos>;
template struct Wire<m_open_ceremony_fetch_toc>;
