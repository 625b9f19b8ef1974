#include "gamecore/proto/cross_server.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_cross_server_state_tos>;
template struct Wire<m_cross_server_state_toc>;
template struct Wire<m_cross_server_enter_tos>;
template struct Wire<m_cross_server_enter_toc>;
template struct Wire<m_cross_server_quit_tos>;
template struct Wire<m_cross_server_quit_toc>;
template struct Wire<m_cross_server_info_toc>;
