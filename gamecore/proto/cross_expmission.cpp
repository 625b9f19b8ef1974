/*
 * Compiles the codecs of the island's mission messages.
 */
#include "gamecore/proto/cross_expmission.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_cross_expmission_do_tos>;
template struct Wire<m_cross_expmission_info_toc>;
template struct Wire<m_cross_expmission_fetch_tos>;
