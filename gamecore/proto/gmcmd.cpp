/*
 * Instantiates Wire for the command pair and the panel pair.
 */
#include "gamecore/proto/gmcmd.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_gmcmd_do_tos>;
template struct Wire<m_gmcmd_do_toc>;
template struct Wire<m_gmcmd_panel_tos>;
template struct Wire<m_gmcmd_panel_toc>;
