/*
 * Emits the Wire code for the upday messages and for p_upday_system, the record listed by
 * m_upday_system_info_toc.
 */
#include "gamecore/proto/upday.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_upday_system>;
template struct Wire<m_upday_info_tos>;
template struct Wire<m_upday_info_toc>;
template struct Wire<m_upday_system_tos>;
template struct Wire<m_upday_system_toc>;
template struct Wire<m_upday_fetch_tos>;
template struct Wire<m_upday_fetch_toc>;
template struct Wire<m_upday_system_info_toc>;
