/*
 * Explicitly instantiates Wire for the two records and six messages of new-server offers; the
 * p_festival element type comes from records/reward.h and is not instantiated here.
 */
#include "gamecore/proto/new_server.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_new_server_boss>;
template struct Wire<p_new_server_funds>;
template struct Wire<m_new_server_tehui_list_tos>;
template struct Wire<m_new_server_tehui_list_toc>;
template struct Wire<m_new_server_info_tos>;
template struct Wire<m_new_server_tehui_info_toc>;
template struct Wire<m_new_server_tehui_fetch_tos>;
template struct Wire<m_new_server_tehui_hints_toc>;
